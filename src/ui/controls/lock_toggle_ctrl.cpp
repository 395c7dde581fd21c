/*
 * Colours the ground and shifts the knob to match a lock state; clicks are handled elsewhere.
 */
#include "ui/controls/lock_toggle_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(LockToggleCtrl);

void LockToggleCtrl::SetLock(bool isLock) {
    bgSp->SetColor(Rgb(isLock ? 0xffd800 : 0x051735));
    toggleGo->SetLocalPosition({isLock ? 30 : -21, 0, 0});
}

}  // namespace lordward
