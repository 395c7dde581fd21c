#include "boot/startup/main.h"

#include "engine/ui/input.h"
#include "engine/ui/touch.h"
#include "publishing/mobile_sdk.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/loading_controller.h"

namespace lordward {

REGISTER_COMPONENT(Main);

namespace {

// Whoever begins to type before he has tapped the field doesn't want to leave.
bool HasTextField(const UIComponent* window) {
    return window && !window->Owner()->GetAllBelow<Input>().empty();
}

}  // namespace

void Main::OnFrame() {
    // Who types a text has these keys for himself.
    if (Input::Selected()) return;
    // The question would lie below the wait mask.
    if (Touch::isHeld() || LoadingController::IsShown()) return;
    const bool isLetter =
        Touch::Input().KeyDown('q') && !HasTextField(UIManager::GetInstance().PeakUIComponent());
    if (Touch::Input().KeyDown(key::kEscape) || isLetter) OnBack();
}

void Main::OnBack() { MobileSDK::ConfirmExit(false); }

}  // namespace lordward
