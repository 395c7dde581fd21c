#pragma once

namespace lordward {

// Lets the game ask the editors. Called once, at the program's start.
void StartTools();

}  // namespace lordward
