/*
 * Runs the base start first, then a routine that waits one frame before calling OnUIAnimStart.
 */
#include "unused/ui_anim_component.h"

namespace lordward {

void UIAnimComponent::OnStart() {
    UIComponent::OnStart();
    StartRoutine(RunStart());
}

Routine UIAnimComponent::RunStart() {
    co_await ::lordward::NextFrame();
    OnUIAnimStart();
}

}  // namespace lordward
