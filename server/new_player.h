#pragma once

#include <string>

#include "server/json.h"
#include "server/world.h"

namespace lordward::server {

// The login data of a new role, with every key that clients read.
Json NewPlayer(const World& world, const std::string& loginId, int areaId);

// Adds the keys of newer features to a player from an older save, also within his records.
void CompletePlayer(const World& world, Json& player);

// The keys that begin anew each day, with the time at which the next day begins.
Json NewDay(const World& world);

// The mines' data of a player who has played for months: he has enemies already.
Json MinesOfVeteran(const World& world);

}  // namespace lordward::server
