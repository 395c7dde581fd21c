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

// In a window with a text field the back key may be meant for the text, even before the player has tapped the
// field.
bool HasTextField(const UIComponent* window) {
    return window && !window->Owner()->GetAllBelow<Input>().empty();
}

}  // namespace

void Main::OnFrame() {
    // While the player types a text, these keys belong to the text field.
    if (Input::Selected()) return;
    // The question would be covered by the wait mask.
    if (Touch::isHeld() || LoadingController::IsShown()) return;
    const bool isLetter =
        Touch::Input().KeyDown('q') && !HasTextField(UIManager::GetInstance().PeakUIComponent());
    if (Touch::Input().KeyDown(key::kEscape) || isLetter) OnBack();
}

void Main::OnBack() { MobileSDK::ConfirmExit(false); }

}  // namespace lordward
