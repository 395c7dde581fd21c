#pragma once

namespace lordward {

// Sets the functions through which the game opens the editors. Called once, at the program's start.
void StartTools();

}  // namespace lordward
