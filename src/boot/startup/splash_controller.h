#pragma once

#include "engine/core/component.h"

namespace lordward {

// The first picture, while the client starts. It ends with its scene.
class SplashController : public Component {
  public:
    static SplashController* Create();
    void OnDestroy() override;
};

}  // namespace lordward
