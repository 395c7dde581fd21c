/*
 * Turns a gift's way of payment into the look of its button: diamonds give an icon and the total
 * for `count`, money gives the store's price text, and a gift with neither has its button hidden.
 */
#include "shop/privilege/gift_price.h"

#include "items/knapsack_type.h"
#include "shop/privilege/buy_privilege_gift.h"
#include "shop/privilege/privilege_gift_info.h"
#include "shop/recharge/shop_item_config.h"
#include "ui/controls/resource_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(GiftPrice);

void GiftPrice::Show(const PrivilegeGiftInfo& gift, int count) {
    const ShopItemConfig* good = gift.IsForDiamonds() ? nullptr : GoodOf(gift);
    // This also switches a hidden button on again, so a caller that wants it hidden has to do that
    // after Show.
    Owner()->SetActive(gift.IsForDiamonds() || good);
    costIcon->Owner()->SetActive(gift.IsForDiamonds());
    // Three gifts at 50 diamonds show 150.
    const int diamonds = gift.IsForDiamonds() ? gift.money * count : 0;
    ResourceCtrl::BindResourceController(*costLab, *costIcon, diamonds > 0 ? KnapsackType::Diamond : 0,
                                         diamonds);
    // A price in money stands in the middle of the button, without an icon.
    if (!good) return;
    costLab->Owner()->SetLocalPosition({0, 0, 0});
    costLab->SetText(good->PriceText());
}

}  // namespace lordward
