/*
 * Answers which objects a ray or a sphere meets, by testing every box collider whose owner is on
 * one of the given layers.
 */
#include "engine/stage/physics.h"

#include <glm/geometric.hpp>

#include "engine/stage/box_collider.h"

namespace lordward {

std::optional<RayHit> RayCast(const Ray& ray, LayerMask layers, float reach) {
    std::optional<RayHit> nearest;
    for (const BoxCollider* collider : BoxCollider::All()) {
        if (!layers.Has(collider->Owner()->Layer())) continue;
        float distance = collider->InWorld().MetBy(ray.origin, ray.direction);
        // A negative distance counts as a miss, and of two equal distances the first one stays.
        // Distances are in lengths of ray.direction, so reach is in world units only if that
        // length is 1.
        if (distance < 0 || distance > reach || (nearest && distance >= nearest->distance)) continue;
        nearest = RayHit{collider->Owner(), ray.origin + ray.direction * distance, distance};
    }
    return nearest;
}

std::vector<SceneObject*> OverlapSphere(Vector3 center, float radius, LayerMask layers) {
    std::vector<SceneObject*> found;
    for (const BoxCollider* collider : BoxCollider::All()) {
        if (!layers.Has(collider->Owner()->Layer())) continue;
        // Measures from the box's nearest point, so a large box counts even if its middle is far
        // away. Just touching is enough.
        if (glm::distance(collider->InWorld().NearestTo(center), center) <= radius) {
            found.push_back(collider->Owner());
        }
    }
    return found;
}

}  // namespace lordward
