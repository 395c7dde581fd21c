#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/requests/requests.h"

namespace lordward::server {

// Who stands in the arena of the player's area, from the first place on, by id. Those who really play here
// hold their places, and the challengers fill the others.
std::vector<std::string> ArenaLadder(const Session& session);

// The first place from that one on that no player holds.
std::int64_t FreePlace(const std::vector<std::string>& ladder, std::int64_t place);

// What every list tells of somebody on it, with the power that he has there.
Json DescribeInArena(const Session& session, const std::string& gpId);

// Older servers had a ladder for each player: of those who hold the same place, all but one step down.
void SettleArena(World& world);

}  // namespace lordward::server
