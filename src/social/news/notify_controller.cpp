/*
 * Closes the news panel on a click on the background or the button.
 */
#include "social/news/notify_controller.h"

namespace lordward {

REGISTER_COMPONENT(NotifyController);

void NotifyController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(maskBg, Bind<&NotifyController::End>(this));
    BindClick(sureBtn, Bind<&NotifyController::End>(this));
}

}  // namespace lordward
