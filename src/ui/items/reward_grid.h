#pragma once

#include <vector>

#include "ui/items/item_cell.h"
#include "ui/items/reward.h"

namespace lordward {

class Grid;

// Shows rewards side by side, as cells whose taps only tell about the item. Cells from the last time are used
// again.
void ShowRewards(Grid& grid, const std::vector<Reward>& rewards, float scale = 1);
// The same for costs: a number is red while the player has less.
void ShowCosts(Grid& grid, const std::vector<Reward>& costs, float scale = 1);

// The rewards that the player really gets for promised ones: for a hero that the player has already, only
// fragments.
std::vector<Reward> WorthNow(std::vector<Reward> promised);

}  // namespace lordward
