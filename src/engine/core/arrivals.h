// What other threads hand to the main one: lets a loop without a window wait for it, not for the clock.
#pragma once

namespace lordward::Arrivals {

// From any thread, once something was handed over.
void Tell();
// Returns as soon as something was handed over since the last wait, and after so many seconds in any case.
// Whether anything was.
bool Wait(float longest);

}  // namespace lordward::Arrivals
