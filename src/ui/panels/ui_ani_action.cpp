/*
 * Runs an action's delay and work in one routine and keeps a flag that tells whether it is over.
 */
#include "ui/panels/ui_ani_action.h"

namespace lordward {

REGISTER_COMPONENT(UIAniAction);

Routine UIAniAction::Execute() {
    isFinish_ = false;
    if (delayTime > 0) co_await RealSeconds(delayTime);
    co_await ExecuteImpl();
    isFinish_ = true;
}

Routine UIAniAction::ExecuteImpl() { co_await NextFrame(); }

}  // namespace lordward
