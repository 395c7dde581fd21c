#pragma once

#include "server/world.h"

namespace lordward::server {

// The computer's clock may have been ahead, and be right again: nothing waits any longer for the time that it
// told then. At each login, and before anything tells anew when a player was last heard.
void FitToClock(World& world);

}  // namespace lordward::server
