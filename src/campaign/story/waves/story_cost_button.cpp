/*
 * Shows either a price or the free label on a button, never both, and greys only the button's
 * ground sprite.
 */
#include "campaign/story/waves/story_cost_button.h"

#include "ui/controls/resource_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoryCostButton);

void StoryCostButton::SetGrey(bool isGrey) { ground->SetLook(isGrey ? Look::Grey : Look::Normal); }

void StoryCostButton::SetCost(int itemType, std::int64_t num) {
    // An earlier SetFree may have hidden the price.
    ShowPrice(true);
    ResourceCtrl::BindResourceController(*cost, *icon, itemType, num);
}

void StoryCostButton::SetFree() { ShowPrice(false); }

void StoryCostButton::ShowPrice(bool isShown) {
    priceObj->SetActive(isShown);
    freeLab->SetActive(!isShown);
}

}  // namespace lordward
