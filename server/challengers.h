#pragma once

#include "server/people.h"
#include "server/world.h"

namespace lordward::server {

// The made-up players of the arenas, the strongest first. FindPerson finds them, too.
const std::vector<Person>& Challengers();

// The battle power of a made-up player with all his heroes, on the scale of the real players' power.
std::int64_t PowerOf(const Person& person, const World& world);
// A real player's battle power to compare with theirs: that of his lord and of the heroes in his arena
// defence.
std::int64_t PowerInArena(const Json& player);

// The place among the challengers, from 1, that fits such a battle power.
std::int64_t PlaceByPower(std::int64_t power, const World& world);

// The same as Describe, with the power from PowerOf.
Json DescribeFighter(const Person& person, const World& world);

}  // namespace lordward::server
