#pragma once

#include "ui/scenes/kx_scene.h"

namespace lordward {

// The login scene.
class LoadScene : public KXScene {
  public:
    // The first one follows the splash at once; a logout shows the loading screen.
    explicit LoadScene(bool isFirst = false);

    void OnPostLoad(KXScene* lastScene) override;
    void OnPreUnLoad(KXScene* nextScene) override;
};

}  // namespace lordward
