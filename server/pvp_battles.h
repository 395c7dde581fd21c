#pragma once

#include <functional>
#include <string>
#include <vector>

#include "server/hero_growth.h"
#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// Battles between players. A feature builds the players who meet, sends the battle in its reply, and hears
// of its end:
//
//     const std::string battle = SendPvpBattle(session.Player(), 10110101, {PvpPlayer(player, lineUp,
//     world)},
//                                              {PvpPlayer(*FindPerson("p2"), world)}, out);
//     player["arenaBattle"] = {{"battleId", battle}, {"rank", rank}};
//     …
//     OnPvpBattleEnd(10110101, PayArenaVictory);
//
// The places of a line-up are five to a road; places from 15 on all lie on the middle road.
using LineUp = std::vector<int>;  // heroes by place, 0 for none

// Of nine places in three rows, as challenges have them.
LineUp OnRoads(const Json& team);

// The player himself, with those of his heroes that he has lined up.
Json PvpPlayer(const Json& player, const LineUp& lineUp, const World& world);
// One of the made-up people. Without a line-up: with all his heroes.
Json PvpPlayer(const Person& person, const World& world, LineUp lineUp = {});
// With heroes made for this battle.
Json PvpPlayer(const Person& person, Json heroes);
// The part of his battle power that he brings there: as with the player, it counts heroes who stay at home.
std::int64_t FieldedPower(const Person& person);
// A hero at a level, as in those two.
Json PvpHero(int heroId, int level, int place, const std::string& gpId, const World& world);
// One of somebody's, with what he wears.
Json PvpHero(int heroId, const Person& owner, int place, const World& world);
// Gives one of those heroes what a table tells, in place of what his level makes.
void SetAttributes(Json& hero, const Bonuses& attributes);
// What one of those heroes is worth, in the numbers that players see of their own.
int PowerOfFighter(Json hero);
// Those of a made-up person as a player's are known: as they fight monsters, with their power.
Json HeroesOf(const Person& person, const World& world);
// The same at a level, as lists and pages show them: how far they have come.
Json ShownHeroes(const Person& person, int level, const World& world);
// Leaves him so much of his strength.
void Weaken(Json& player, double rest);
// Makes sure that somebody loses to so much power, as the client computes the battle: weakens him as far as
// it takes. Attackers have it harder.
void Lose(Json& loser, std::int64_t power);

// What a battle is computed from. A recorded one is only watched.
Json PvpBattle(int playId, const Json& attackers, const Json& defenders, bool isRecorded = false);
// Sends a battle of the player, whose end he will report. Gives its name.
std::string SendPvpBattle(Json& player, int playId, const Json& attackers, const Json& defenders, Reply& out);
std::string SendPvpBattle(Json& player, const Json& battle, Reply& out);

// Called when the player has won or lost a battle of a play. What it gives out is shown as the battle's
// rewards: Reply::Give(player, items, false).
using PvpEnd = std::function<void(Session& session, const Json& battle, bool isWin, Reply& out)>;
bool OnPvpBattleEnd(int playId, PvpEnd end);

// A battle of a kind, between made-up people, to watch.
Json RecordedPvpBattle(int playId, const World& world);
// A player with his first heroes against a single weak one, for a little gold. He reports how it ends.
Json EasyPvpBattle(Json& player, const World& world);
// What push 50602 tells of a team's battle: who took part, and what each gets.
Json RewardsOfTeam(const Json& battle);

}  // namespace lordward::server
