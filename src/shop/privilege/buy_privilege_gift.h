#pragma once

#include "foundation/system_delegate.h"

namespace lordward {

struct PrivilegeGiftInfo;
struct ShopItemConfig;

// The good of the store as which a gift is sold for money, or none.
const ShopItemConfig* GoodOf(const PrivilegeGiftInfo& gift);

// Buys a gift: for diamonds at once, for money through GoPay. `onBought` is called when the server has given
// the gift, `onOrdered` when the kit has taken the order over. If the player can't buy, he is told why.
void BuyPrivilegeGift(const PrivilegeGiftInfo& gift, int count, SystemDelegate::VoidDelegate onBought,
                      SystemDelegate::VoidDelegate onOrdered);

}  // namespace lordward
