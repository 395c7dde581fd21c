#include "shop/privilege/gift_price.h"

#include "items/knapsack_type.h"
#include "shop/privilege/buy_privilege_gift.h"
#include "shop/privilege/privilege_gift_info.h"
#include "shop/recharge/shop_item_config.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(GiftPrice);

void GiftPrice::Show(const PrivilegeGiftInfo& gift, int count) {
    const ShopItemConfig* good = gift.IsForDiamonds() ? nullptr : GoodOf(gift);
    Owner()->SetActive(gift.IsForDiamonds() || good);
    costIcon->Owner()->SetActive(gift.IsForDiamonds());
    costIcon->SetSprite(GameUtil::GetItemIconOfId(KnapsackType::Diamond));
    // A price in money has the button to itself.
    if (!gift.IsForDiamonds()) costLab->Owner()->SetLocalPosition({0, 0, 0});
    costLab->SetText(good ? good->PriceText() : std::to_string(std::int64_t{gift.money} * count));
}

}  // namespace lordward
