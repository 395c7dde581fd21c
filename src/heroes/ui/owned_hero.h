// A hero whom the player owns already comes as fragments.
#pragma once

#include <string>
#include <vector>

#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

namespace lordward {

// What a window tells of him beforehand; empty for anything else.
std::string OwnedHeroNote(int itemType);

// His fragments in his place; anything else as it is.
Reward FragmentsIfOwned(const Reward& reward);

// Asks the player whether he wants to pay for such a hero. Anything else is bought at once.
void BuyKnowingly(const std::vector<Reward>& goods, SystemDelegate::VoidDelegate buy);

}  // namespace lordward
