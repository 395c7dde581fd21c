#pragma once

#include "server/pvp_battles.h"

namespace lordward::server {

// The line-up that the player has saved for a play against other players: a hero for each place, 0 for none.
// Empty if none was saved.
LineUp SavedLineUp(const Json& player, int playId, bool isDefence = false);
// Refuses the request when none is saved.
LineUp NeededLineUp(const Json& player, int playId, bool isDefence = false);
// A player's heroes, the strongest first.
std::vector<Json> ByPower(const Json& heroes);
// The player's line-up for the arena. Until he saves one, it's his strongest heroes, two on each road.
LineUp ArenaLineUp(const Json& player, bool isDefence);
void SaveLineUp(Json& player, const Json& entry, Reply& out);
// Tells the client the line-up with which its editor begins until the player saves another one.
void TellLineUp(const Json& player, int playId, const LineUp& lineUp, Reply& out, bool isDefence = false);
// The battle power of the heroes in a line-up.
std::int64_t PowerOf(const Json& player, const LineUp& lineUp);
// The same; for an empty line-up, the power of the player's best heroes, as many as `most`.
std::int64_t PowerOf(const Json& player, const LineUp& lineUp, std::size_t most);

}  // namespace lordward::server
