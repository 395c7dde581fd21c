#pragma once

#include "ui/scenes/kx_scene.h"

namespace lordward {

// The login scene.
class LoadScene : public KXScene {
  public:
    // The first login scene follows the splash at once; after a logout the loading screen covers the change.
    explicit LoadScene(bool isFirst = false);

    void OnPostLoad(KXScene* lastScene) override;
    void OnPreUnLoad(KXScene* nextScene) override;
};

}  // namespace lordward
