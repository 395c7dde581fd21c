#pragma once

namespace lordward {

// Joins the arena to the chat and to the end of battles. Called once, at the program's start.
void StartArena();

}  // namespace lordward
