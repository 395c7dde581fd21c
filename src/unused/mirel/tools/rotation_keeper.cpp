/*
 * Writes a rotation back to the owner each frame, in local or world space: the one given by fixed
 * Euler angles, or the current one turned so that its up axis meets a fixed direction.
 */
#include "unused/mirel/tools/rotation_keeper.h"

#include "engine/core/scene_object.h"

namespace lordward::Mirel::Tools {

void RotationKeeper::ChangeKeepMode(KeepType keepType, Vector3 keepValue) {
    keepType_ = keepType;
    fixedValue_ = keepValue;
}

void RotationKeeper::FixRotation() {
    SceneObject& object = *Owner();
    Quaternion current = fixLocalRotation ? object.LocalRotation() : object.Rotation();
    Quaternion kept = FromEuler(fixedValue_);
    // A zero direction can't be normalized, so it keeps the Euler result, which for zero angles is
    // no rotation.
    if (keepType_ == KeepType::FixedAxis && fixedValue_ != Vector3(0)) {
        kept = Quaternion(current * Vector3(0, 1, 0), glm::normalize(fixedValue_)) * current;
    }
    fixLocalRotation ? object.SetLocalRotation(kept) : object.SetRotation(kept);
}

}  // namespace lordward::Mirel::Tools
