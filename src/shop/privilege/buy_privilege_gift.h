#pragma once

#include "foundation/system_delegate.h"

namespace lordward {

struct PrivilegeGiftInfo;
struct ShopItemConfig;

// The good as which a gift is sold for money, or none.
const ShopItemConfig* GoodOf(const PrivilegeGiftInfo& gift);

// Buys a gift: for diamonds at once, for money by the usual road. The callbacks run when the server has given
// it, and when the kit has taken the order over. Who can't buy is told why.
void BuyPrivilegeGift(const PrivilegeGiftInfo& gift, int count, SystemDelegate::VoidDelegate onBought,
                      SystemDelegate::VoidDelegate onOrdered);

}  // namespace lordward
