/*
 * Moves the dragged object to where the pointer meets a level plane at the object's own height, so
 * dragging never lifts it.
 */
#include "tools/editor/ground_drag.h"

#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"
#include "foundation/qz_utility.h"

namespace lordward {

void GroundDrag::OnDrag(Vector2) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const float height = Owner()->Position().y;
    // The plane is given by its normal and the negated height: an object at height 2 passes -2.
    Owner()->SetPosition(QZUtility::ScreenPointToWorldPointOnPlane(Touch::Input().pointer.pixels, {0, 1, 0},
                                                                   -height, *camera));
    onMoved(Owner());
}

}  // namespace lordward
