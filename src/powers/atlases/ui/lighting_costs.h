#pragma once

#include <vector>

#include "powers/atlases/star_atlas_mgr.h"
#include "ui/items/reward.h"

namespace lordward {

// What it costs to light some positions at once, item by item.
std::vector<Reward> LightingCosts(const StarAtlasMgr::Positions& positions);

}  // namespace lordward
