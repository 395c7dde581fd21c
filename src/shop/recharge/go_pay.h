#pragma once

#include "foundation/system_delegate.h"

namespace lordward {

struct ShopItemConfig;

// Buys something for money, where buying is open. The callback runs when the kit has taken over; an edition
// that asks for the method of payment calls the other one when the player thinks better of it.
void GoPay(const ShopItemConfig& good, SystemDelegate::VoidDelegate ordered,
           SystemDelegate::VoidDelegate fail = nullptr);

}  // namespace lordward
