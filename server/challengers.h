#pragma once

#include "server/people.h"
#include "server/world.h"

namespace lordward::server {

// Those who fight in arenas, the strongest first. They are made up, too, and FindPerson knows them.
const std::vector<Person>& Challengers();

// How strong somebody is with all his heroes, in the numbers that players see of their own.
std::int64_t PowerOf(const Person& person, const World& world);
// The player's beside theirs: the lord's and that of the heroes who defend his place.
std::int64_t PowerInArena(const Json& player);

// The place among them, from 1, that somebody with such a power belongs to.
std::int64_t PlaceByPower(std::int64_t power, const World& world);

// The same as Describe, with that power.
Json DescribeFighter(const Person& person, const World& world);

}  // namespace lordward::server
