#pragma once

#include "server/world.h"

namespace lordward::server {

// Makes a new player one who has played for months: a high level, all heroes, and some of every
// item. What needs tables stays as it is where none are handed out.
void MakeVeteran(World& world, Json& player);

}  // namespace lordward::server
