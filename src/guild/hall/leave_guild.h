#pragma once

namespace lordward {

// Asks the player whether he wants to leave his guild. A guild's lord can't leave while it has other members;
// if he is alone, leaving ends the guild.
void LeaveGuild();

}  // namespace lordward
