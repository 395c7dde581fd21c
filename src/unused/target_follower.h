#pragma once

#include "engine/core/scene_object.h"

namespace lordward {

// Keeps its object smoothly behind another one, or in front of it.
class TargetFollower : public Component {
  public:
    static TargetFollower* Get(SceneObject* object) { return object->GetOrAdd<TargetFollower>(); }
    void SetFollowTarget(SceneObject* object) { target = object; }

    Ref<SceneObject> target;
    float distance = 2;  // along the target's forward axis
    float height = -1.5f;
    float damping = 5;  // per second
    bool smoothRotation = true;
    bool followBehind = true;
    float rotationDamping = 10;
    bool stopFollow = false;
    FIELDS(Component, target, distance, height, damping, smoothRotation, followBehind, rotationDamping,
           stopFollow)

    void OnFrame() override;
};

}  // namespace lordward
