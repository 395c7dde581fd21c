#pragma once

#include "server/world.h"

namespace lordward::server {

// Turns a new player into one who has played for months, with a high level, all heroes, and some of every
// item. Data that needs tables stays as it is if none are handed out.
void MakeVeteran(World& world, Json& player);

}  // namespace lordward::server
