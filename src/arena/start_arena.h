#pragma once

namespace lordward {

// Fills in the hooks of the chat and of the battles. Called once, at the program's start.
void StartArena();

}  // namespace lordward
