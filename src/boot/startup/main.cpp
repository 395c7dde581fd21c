#include "boot/startup/main.h"

#include "engine/ui/input.h"
#include "engine/ui/touch.h"
#include "publishing/mobile_sdk.h"
#include "ui/tips/loading_controller.h"

namespace lordward {

REGISTER_COMPONENT(Main);

void Main::OnFrame() {
    // Who types a text has these keys for himself.
    if (Input::Selected()) return;
    // The question would lie below the wait mask.
    if (Touch::isHeld() || LoadingController::IsShown()) return;
    if (Touch::Input().KeyDown(key::kEscape) || Touch::Input().KeyDown('q')) OnBack();
}

void Main::OnBack() { MobileSDK::ConfirmExit(false); }

}  // namespace lordward
