#pragma once

#include "engine/ui/grid.h"
#include "foundation/json_value.h"

namespace lordward {

// Shows the rewards of a battle. False when there are none.
bool ShowResultRewards(Grid& grid, const JsonValue& rewards, float scale = 0.75f);

}  // namespace lordward
