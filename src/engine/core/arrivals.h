// Work that other threads hand to the main thread: lets a loop without a window wait for it, not for the
// clock.
#pragma once

namespace lordward::Arrivals {

// Called by any thread that has handed something to the main thread.
void Tell();
// Returns as soon as a thread has handed something over since the last wait, and after `longest` seconds in
// any case. Tells whether one has.
bool Wait(float longest);

}  // namespace lordward::Arrivals
