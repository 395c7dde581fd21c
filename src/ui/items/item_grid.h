#pragma once

#include <vector>

#include "engine/ui/grid.h"
#include "ui/items/reward.h"

namespace lordward {

// Items to look at, in place of whatever the grid held: ShowItems(*rewardGrid, RewardsOf(row.RewardInfo())).
void ShowItems(Grid& grid, const std::vector<Reward>& items, float scale = 0.8f);

}  // namespace lordward
