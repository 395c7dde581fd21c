#include "shop/privilege/gift_price.h"

#include "shop/privilege/buy_privilege_gift.h"
#include "shop/privilege/privilege_gift_info.h"
#include "shop/recharge/shop_item_config.h"

namespace lordward {

REGISTER_COMPONENT(GiftPrice);

void GiftPrice::Show(const PrivilegeGiftInfo& gift, int count) {
    const ShopItemConfig* good = gift.IsForDiamonds() ? nullptr : GoodOf(gift);
    Owner()->SetActive(gift.IsForDiamonds() || good);
    costIcon->Owner()->SetActive(gift.IsForDiamonds());
    costLab->SetText(good ? good->PriceText() : std::to_string(std::int64_t{gift.money} * count));
}

}  // namespace lordward
