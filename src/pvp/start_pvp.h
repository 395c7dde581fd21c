#pragma once

namespace lordward {

// Gives the battles between players their windows. Called once, at the program's start.
void StartPvp();

}  // namespace lordward
