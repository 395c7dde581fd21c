/*
 * Turns drags on its owner into a rotation of the point about the axis set in rotationType.
 */
#include "powers/hallows/hallow_rotation_point.h"

#include "engine/core/time.h"
#include "engine/ui/touch_listener.h"

namespace lordward {

REGISTER_COMPONENT(HallowRotationPoint);

void HallowRotationPoint::OnCreate() {
    TouchListener::Of(Owner()).onDrag = Bind(this, [this](SceneObject*, Vector2 way) { OnDrag(way); });
}

void HallowRotationPoint::OnDrag(Vector2 way) {
    constexpr float speed = -20;
    // Only the sideways part of the drag counts, scaled by the frame time. A movement of 10 in a
    // frame of 0.02 seconds gives an angle of -4.
    const float angle = way.x * Time::Delta() * speed;
    const Vector3 turn = rotationType == Upright  ? Vector3(0, angle, 0)
                         : rotationType == Across ? Vector3(angle, 0, 0)
                                                  : Vector3(0, 0, angle);
    point->SetLocalRotation(point->LocalRotation() * FromEuler(turn));
}

void HallowRotationPoint::Reset() { point->SetLocalEuler({0, 0, 0}); }

}  // namespace lordward
