#pragma once

#include <string>

#include "server/json.h"
#include "server/world.h"

namespace lordward::server {

// The login data of a role that was just created, with every key that clients read.
Json NewPlayer(const World& world, const std::string& loginId, int areaId);

// A player saved before a feature existed gets that feature's keys, also within his records.
void CompletePlayer(const World& world, Json& player);

// What begins anew each day, with the time at which the next one begins.
Json NewDay(const World& world);

// With enemies already.
Json MinesOfVeteran(const World& world);

}  // namespace lordward::server
