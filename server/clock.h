#pragma once

#include "server/world.h"

namespace lordward::server {

// Corrects the saved times after the computer's clock was ahead and has been set back, so that nothing waits
// for a time that was too late. To be called at each login, and before `lastHeard` is set anew.
void FitToClock(World& world);

}  // namespace lordward::server
