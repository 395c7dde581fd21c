// A hero that the player already owns comes as fragments. Windows with heroes to win or buy tell him so.
#pragma once

#include <string>
#include <vector>

#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

namespace lordward {

// The note that a window shows beforehand for such a hero; empty for anything else.
std::string OwnedHeroNote(int itemType);

// The fragments that come in place of such a hero; any other reward as it is.
Reward FragmentsIfOwned(const Reward& reward);

// Asks the player whether he wants to pay for such a hero. Anything else is bought at once.
void BuyKnowingly(const std::vector<Reward>& goods, SystemDelegate::VoidDelegate buy);

}  // namespace lordward
