#pragma once

#include <vector>

#include "powers/atlases/star_atlas_mgr.h"
#include "ui/items/reward.h"

namespace lordward {

// The costs of lighting several positions at once, added up by item.
std::vector<Reward> LightingCosts(const StarAtlasMgr::Positions& positions);

}  // namespace lordward
