#pragma once

#include "server/pvp_battles.h"

namespace lordward::server {

// The line-ups that players save for battles against each other, by play: a hero for each place, 0 for none.
// None saved: empty.
LineUp SavedLineUp(const Json& player, int playId, bool isDefence = false);
// Refuses the request when none is saved.
LineUp NeededLineUp(const Json& player, int playId, bool isDefence = false);
// The strongest of somebody's heroes first.
std::vector<Json> ByPower(const Json& heroes);
// That of the arena: his strongest heroes, two on each road, while none is saved.
LineUp ArenaLineUp(const Json& player, bool isDefence);
void SaveLineUp(Json& player, const Json& entry, Reply& out);
// With whom he fights until he saves a line-up: its editor begins with them.
void TellLineUp(const Json& player, int playId, const LineUp& lineUp, Reply& out, bool isDefence = false);
// The power of those heroes.
std::int64_t PowerOf(const Json& player, const LineUp& lineUp);
// The same, or that of so many of his best heroes while he has none lined up.
std::int64_t PowerOf(const Json& player, const LineUp& lineUp, std::size_t most);

}  // namespace lordward::server
