#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace lordward {

// Shakes its object around its place, less and less. The object rests at the origin of its parent.
class CameraShake : public Component {
  public:
    // Shakes with an intensity in thousandths of a unit, which falls by `shakeDecay` each sixtieth of a
    // second.
    void Execute(float shakeDecay, float coefShakeIntensity, bool isRotate);
    void Rest();

    void OnFrame() override;

  private:
    Vector3 originPosition_{0, 0, 0};
    Quaternion originRotation_{1, 0, 0, 0};
    float shakeDecay_ = 0;
    float shakeIntensity_ = 0;
    bool isRotate_ = false;
};

}  // namespace lordward
