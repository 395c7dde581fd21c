// Questions about the box colliders of the scene.
#pragma once

#include <optional>
#include <vector>

#include "engine/stage/camera.h"
#include "engine/stage/layer_mask.h"

namespace lordward {

class SceneObject;

struct RayHit {
    SceneObject* object;
    Vector3 point;
    float distance;
};

// The nearest object that a ray hits, if any.
std::optional<RayHit> RayCast(const Ray& ray, LayerMask layers = LayerMask::All(), float reach = 100);

// The objects whose boxes a sphere touches, in the order in which their colliders were switched on.
std::vector<SceneObject*> OverlapSphere(Vector3 center, float radius, LayerMask layers = LayerMask::All());

}  // namespace lordward
