#pragma once

#include <string>
#include <vector>

#include "server/people.h"
#include "server/pvp_battles.h"

namespace lordward::server {

// The rivals of the peak game: made-up players of other areas, as many as the finals need, the best first.
const std::vector<Person>& Rivals();
const Person* FindRival(const std::string& gpId);
int AreaOf(const Person& rival);
// A rival whom the player has met in the score arena keeps the strength that he had there, in all lists. In
// the finals he has the strength with which one of their players has met him. `arena` is the player's
// "scoreArena", or the finals' record.
Person AsMet(const Json& arena, const Person& person);
// A rival's score in the score arena.
std::int64_t PeakScore(const Person& rival);

// A line-up of the peak game holds the heroes of its teams, one team after the other.
constexpr std::size_t heroesInTeam = 5;
constexpr std::size_t teamCount = 2;
LineUp RivalLineUp(const Person& rival, const World& world);

// The rivals with a strength that fits a player whose line-up has this power: a little weaker than he is.
std::vector<Person> RivalsOf(std::int64_t power, const World& world);

// The line-up as players see it: "teamInfo" with the heroes by place, and their growth under `key`. A rival's
// heroes have his level.
Json ShowLineUp(const Person& rival, const World& world, const char* key);
Json ShowLineUp(const Json& player, const LineUp& lineUp, const char* key);

// The fighters for a battle of the peak game, one for each team.
Json Teams(const Person& rival, const World& world);
Json Teams(const Json& player, const LineUp& lineUp, const World& world);
// Whether the attacker wins: each of his teams has to. Luck above 1 helps the attacker, below 1 the defender.
bool HasWon(const Json& attackers, const Json& defenders, double luck);
// Makes sure that a recorded battle, which the client computes, ends as it was decided. The losing side is
// weakened only as far as needed.
void Settle(Json& attackers, Json& defenders, bool isAttackWin);

}  // namespace lordward::server
