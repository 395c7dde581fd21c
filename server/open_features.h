#pragma once

#include "server/world.h"

namespace lordward::server {

// Whether a player of that level may ask for this: what a feature does is refused until it has opened. What
// only loads something isn't, since the client does that at its start.
bool IsFeatureOpen(const World& world, int code, int playerLevel);
// The same by the function's number, as in WndType.
bool IsFunctionOpen(const World& world, int function, int playerLevel);

}  // namespace lordward::server
