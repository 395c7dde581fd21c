#pragma once

#include "engine/core/component.h"

namespace lordward::Mirel::Tools {

// Holds its object's rotation, or the direction of its up axis.
class RotationKeeper : public Component {
  public:
    enum class KeepType { FixedAxis, FixedAngle };

    bool fixLocalRotation = true;
    KeepType GetKeepType() const { return keepType_; }
    // A direction, or angles in degrees.
    void ChangeKeepMode(KeepType keepType, Vector3 keepValue);
    void FixRotation();

    void OnFrame() override { FixRotation(); }

  private:
    KeepType keepType_ = KeepType::FixedAxis;
    Vector3 fixedValue_{0, 1, 0};
};

}  // namespace lordward::Mirel::Tools
