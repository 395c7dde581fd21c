#pragma once

namespace lordward {

// Asks the player whether he wants to leave his guild. A lord can't while there are others; alone, he ends
// it.
void LeaveGuild();

}  // namespace lordward
