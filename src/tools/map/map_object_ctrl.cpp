/*
 * Moves an object over the ground with the pointer and remembers where the records have it. Place
 * sets both, while a drag changes only the object, so that IsMoved can tell the two apart.
 */
#include "tools/map/map_object_ctrl.h"

#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"

namespace lordward {

void MapObjectCtrl::Place(Vector3 position, Vector3 direction) {
    MoveTo(placedAt_ = position);
    TurnTo(placedTo_ = direction);
}

void MapObjectCtrl::MoveTo(Vector3 position) { Owner()->SetPosition(position); }

void MapObjectCtrl::TurnTo(Vector3 direction) {
    direction_ = direction;
    Owner()->SetLocalEuler(direction);
}

bool MapObjectCtrl::IsMoved() const {
    return Owner()->LocalPosition() != placedAt_ || direction_ != placedTo_;
}

// A dragged thing stays on the ground.
void MapObjectCtrl::OnDrag(Vector2) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Ray ray = camera->ScreenRay(Touch::Input().pointer.pixels);
    // A ray that is level or goes up never meets the ground ahead.
    if (ray.direction.y >= 0) return;
    // Follows the ray down to height 0: from a height of 10 with a slope of -0.5 it goes 20
    // lengths.
    const Vector3 point = ray.origin - ray.direction * (ray.origin.y / ray.direction.y);
    MoveTo({point.x, 0, point.z});
    onMove();
}

}  // namespace lordward
