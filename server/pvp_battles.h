#pragma once

#include <functional>
#include <string>
#include <vector>

#include "server/hero_growth.h"
#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// Battles between players. A feature builds the players who meet, sends the battle in its reply, and
// registers a function for the battle's end:
//
//     const std::string battle = SendPvpBattle(session.Player(), 10110101, {PvpPlayer(player, lineUp,
//     world)},
//                                              {PvpPlayer(*FindPerson("p2"), world)}, out);
//     player["arenaBattle"] = {{"battleId", battle}, {"rank", rank}};
//     …
//     OnPvpBattleEnd(10110101, PayArenaVictory);
//
// A line-up has five places for each road; places from 15 on are a single point of the middle road.
using LineUp = std::vector<int>;  // heroes by place, 0 for none

// Turns a line-up of nine places in three rows, as challenges have it, into one on the roads.
LineUp OnRoads(const Json& team);

// A real player as a fighter, with the heroes of a line-up.
Json PvpPlayer(const Json& player, const LineUp& lineUp, const World& world);
// A made-up player as a fighter; without a line-up he brings all his heroes.
Json PvpPlayer(const Person& person, const World& world, LineUp lineUp = {});
// The same with heroes that were made for this battle.
Json PvpPlayer(const Person& person, Json heroes);
// The part of a made-up player's battle power that his fighting heroes have. Like a real player's, his power
// also counts heroes who don't fight.
std::int64_t FieldedPower(const Person& person);
// A hero for battles between players, at a level.
Json PvpHero(int heroId, int level, int place, const std::string& gpId, const World& world);
// A made-up player's hero, with its gear.
Json PvpHero(int heroId, const Person& owner, int place, const World& world);
// Replaces a fighting hero's attributes by those of a table.
void SetAttributes(Json& hero, const Bonuses& attributes);
// The battle power of a fighting hero, on the scale that players see of their own heroes.
int PowerOfFighter(Json hero);
// A made-up player's heroes in the form of a real player's: with their attributes against monsters, and their
// battle power.
Json HeroesOf(const Person& person, const World& world);
// A made-up player's heroes at a level, as lists and pages show them: only how far they have come.
Json ShownHeroes(const Person& person, int level, const World& world);
// For battles of teams: puts up to five heroes on the middle road, one behind the other in the order of their
// places, and leaves the lord at home.
Json InARow(Json fighter);
// Reduces a fighter's strength to this share.
void Weaken(Json& player, double rest);
// Makes sure that the fighter loses against such a power when the client computes the battle: weakens him as
// far as needed. Attackers need a greater lead than defenders.
void Lose(Json& loser, std::int64_t power);

// The data from which the client computes a battle. A recorded battle is only watched.
Json PvpBattle(int playId, const Json& attackers, const Json& defenders, bool isRecorded = false);
// Sends a battle to the player, whose client will report its end. Returns the battle's id.
std::string SendPvpBattle(Json& player, int playId, const Json& attackers, const Json& defenders, Reply& out);
std::string SendPvpBattle(Json& player, const Json& battle, Reply& out);

// Sets the function that is called when a player has won or lost a battle of a play. Rewards that it gives
// are shown as those of the battle: Reply::Give(player, items, false).
using PvpEnd = std::function<void(Session& session, const Json& battle, bool isWin, Reply& out)>;
bool OnPvpBattleEnd(int playId, PvpEnd end);

// A battle between made-up players, to be watched.
Json RecordedPvpBattle(int playId, const World& world);
// A battle of the player's first heroes against a single weak hero, for a little gold.
Json EasyPvpBattle(Json& player, const World& world);
// The data of push 50602 about a team's battle: who took part, and each one's rewards.
Json RewardsOfTeam(const Json& battle);

}  // namespace lordward::server
