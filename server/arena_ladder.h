#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/requests/requests.h"

namespace lordward::server {

// The ids of all players in the arena of the player's area, from the first place on. Real players hold their
// places, and made-up challengers fill the others.
std::vector<std::string> ArenaLadder(const Session& session);

// The first place, from `place` on, that no real player holds.
std::int64_t FreePlace(const std::vector<std::string>& ladder, std::int64_t place);

// A player's entry in the arena's lists, with the battle power that he has in the arena.
Json DescribeInArena(const Session& session, const std::string& gpId);

// Older servers kept a ladder for each player, so several may hold the same place: all but one of them step
// down.
void SettleArena(World& world);

}  // namespace lordward::server
