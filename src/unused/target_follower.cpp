/*
 * Each frame moves the object part of the way to a point beside its target, then turns it towards
 * the target from the new position.
 */
#include "unused/target_follower.h"

#include <algorithm>

#include "engine/core/time.h"

namespace lordward {

REGISTER_COMPONENT(TargetFollower);

void TargetFollower::OnFrame() {
    if (!target || stopFollow) return;
    SceneObject& object = *Owner();
    Vector3 wanted = target->ToWorld({0, height, followBehind ? -distance : distance});
    // At damping 5, a frame of 0.02 s covers 0.1 of the gap; the clamp keeps a long frame from
    // overshooting.
    object.SetPosition(glm::mix(object.Position(), wanted, std::clamp(Time::Delta() * damping, 0.0f, 1.0f)));

    Vector3 up = target->Rotation() * Vector3(0, 1, 0);
    Quaternion facing = LookRotation(target->Position() - object.Position(), up);
    float turn = smoothRotation ? std::clamp(Time::Delta() * rotationDamping, 0.0f, 1.0f) : 1;
    object.SetRotation(glm::slerp(object.Rotation(), facing, turn));
}

}  // namespace lordward
