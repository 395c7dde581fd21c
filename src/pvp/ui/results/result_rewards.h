#pragma once

#include "engine/ui/grid.h"
#include "foundation/json_value.h"

namespace lordward {

// Shows what a battle has brought. False when that is nothing.
bool ShowResultRewards(Grid& grid, const JsonValue& rewards, float scale = 0.75f);

}  // namespace lordward
