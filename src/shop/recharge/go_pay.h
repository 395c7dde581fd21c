#pragma once

#include "foundation/system_delegate.h"

namespace lordward {

struct ShopItemConfig;

// Buys a good for money, if the edition sells any. `ordered` is called when the kit has taken the order over.
// In an edition that asks for the method of payment, `fail` is called when the player closes that question.
void GoPay(const ShopItemConfig& good, SystemDelegate::VoidDelegate ordered,
           SystemDelegate::VoidDelegate fail = nullptr);

}  // namespace lordward
