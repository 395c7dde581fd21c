/*
 * Shows the steps of AllPlayerGift in a window of its own, which a click on the button or the mask
 * closes.
 */
#include "activities/center/all_player_gift_ctrl.h"

#include "activities/event_ids.h"

namespace lordward {

REGISTER_COMPONENT(AllPlayerGiftCtrl);

void AllPlayerGiftCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&AllPlayerGiftCtrl::End>(this));
    BindClick(maskObj, Bind<&AllPlayerGiftCtrl::End>(this));
    page->Init(LongTimeActivityEventId::AllPlayerGift);
}

}  // namespace lordward
