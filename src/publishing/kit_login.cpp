/*
 * Starts the kit's login from a button: the click closes the panel around it, then sets up the kit
 * with the button's kind before logging in.
 */
#include "publishing/kit_login.h"

#include "publishing/mobile_sdk.h"

namespace lordward {

REGISTER_COMPONENT(KitLoginWay);
REGISTER_COMPONENT(KitLoginPanel);

void KitLoginWay::OnCreate() { BindClick(Owner(), Bind<&KitLoginWay::LogIn>(this)); }

void KitLoginWay::LogIn() {
    auto* panel = Owner()->GetAbove<UIComponent>();
    // Keeps another click on a closed panel from starting a second login.
    if (panel->IsClosed()) return;
    panel->End();
    MobileSDK::InitSDK(kind);
    MobileSDK::Login();
}

void KitLoginPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&KitLoginPanel::End>(this));
}

}  // namespace lordward
