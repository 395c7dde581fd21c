#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace lordward {

// Tosses a monster through the air. It walks on where it comes down.
class ObjectMove : public Component {
  public:
    float speed = 10;
    float g = 40;

    void Init(Vector3 start, Vector3 target);
    void OnFrame() override;

  private:
    static constexpr float ground = 0.5f;  // lower down the flight is over

    void SetHeld(bool on);

    Vector3 forward_{0, 0, 1};
    float verticalSpeed_ = 0;
    float time_ = 0;
    bool isFlying_ = false;
};

}  // namespace lordward
