/*
 * Shows the tip when the pointer enters the owner and hides it when the pointer leaves.
 */
#include "home/hall/hover_tip.h"

#include "engine/ui/touch_listener.h"

namespace lordward {

REGISTER_COMPONENT(HoverTip);

void HoverTip::OnCreate() {
    TouchListener::Of(Owner()).onHover =
        Bind(this, [this](SceneObject*, bool isOver) { tip->SetActive(isOver); });
}

}  // namespace lordward
