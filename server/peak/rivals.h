#pragma once

#include <string>
#include <vector>

#include "server/people.h"
#include "server/pvp_battles.h"

namespace lordward::server {

// The players of other areas, whom one meets in the peak game: as many as its finals need, the best first.
const std::vector<Person>& Rivals();
const Person* FindRival(const std::string& gpId);
int AreaOf(const Person& rival);
// Whoever has met the player in the score arena is everywhere as strong as he was there, and in the finals as
// strong as one of their players has met him: both the player's "scoreArena" and the finals know it.
Person AsMet(const Json& arena, const Person& person);
// In the score arena.
std::int64_t PeakScore(const Person& rival);

// A line-up of the peak game has so many heroes in each team, team after team.
constexpr std::size_t heroesInTeam = 5;
constexpr std::size_t teamCount = 2;
LineUp RivalLineUp(const Person& rival, const World& world);

// As they meet a player with a line-up of that power: nearly as strong as he.
std::vector<Person> RivalsOf(std::int64_t power, const World& world);

// What players see of a line-up: "teamInfo" with the heroes by place, and their growth under `key`. The
// rival's heroes are of his level.
Json ShowLineUp(const Person& rival, const World& world, const char* key);
Json ShowLineUp(const Json& player, const LineUp& lineUp, const char* key);

// As battles of the peak game need them: a fighter for each team.
Json Teams(const Person& rival, const World& world);
Json Teams(const Json& player, const LineUp& lineUp, const World& world);
// Whether the attacker wins, who has to with each of his teams. Luck above 1 is his, below 1 the defender's.
bool HasWon(const Json& attackers, const Json& defenders, double luck);
// Makes sure that a recorded battle ends as it is settled: the client computes it. Whoever loses is weakened
// only as far as that needs.
void Settle(Json& attackers, Json& defenders, bool isAttackWin);

}  // namespace lordward::server
