#pragma once

#include <vector>

#include "ui/items/item_cell.h"
#include "ui/items/reward.h"

namespace lordward {

class Grid;

// Shows rewards side by side, as cells that only tell what they are. Cells from the last time are used again.
void ShowRewards(Grid& grid, const std::vector<Reward>& rewards, float scale = 1);
// The same for what something costs: red while the player has less.
void ShowCosts(Grid& grid, const std::vector<Reward>& costs, float scale = 1);

// What the player really gets for what he is promised: of a hero whom he owns, only fragments.
std::vector<Reward> WorthNow(std::vector<Reward> promised);

}  // namespace lordward
