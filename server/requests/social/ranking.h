#pragma once

#include <cstdint>
#include <functional>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// Everybody in the order of a score, under "value", each with a "rank": the made-up people, and those
// who really play here and have a score.
Json RankPeople(const Session& session, const std::function<std::int64_t(const Person&)>& scoreOf,
                const std::function<std::int64_t(const Session&)>& scoreOfPlayer,
                const std::vector<Person>& people = People());

// Those who are in a ranking that has ended. The first of them who comes settles it for all, before anybody's
// scores are forgotten: each place depends on the others.
std::vector<Session> PlayersWho(World& world, const std::function<bool(const Json& player)>& tookPart);

// How deep a made-up player has come in the lost cloister.
inline int CloisterWave(const Person& person) { return 1 + person.level * person.level / 32; }

// A ranking by its number, as the player's client knows it.
Json Ranked(const Session& session, std::int64_t type);

// The player's own place.
std::int64_t PlaceOf(const Json& player, const Json& ranking);

// How often those who really play have praised somebody, or a guild.
int PraiseFor(const World& world, const std::string& id);

// So many of the places, from page 1.
Json PageOf(const Json& ranking, std::int64_t page, std::int64_t size);

// What a letter about a place is called: it tells which ranking it was.
std::string TitleOfPlace(int rankType, std::int64_t place);
// Writes a letter with what a place in a ranking brings, so many times; none for place 0.
void PayPlace(Session& session, int rankType, std::int64_t place, std::int64_t times = 1);
// Once for each night that has passed since the player's last day here, or since he was paid, up to a week of
// them.
void PayNights(Session& session, int rankType, std::int64_t place, std::int64_t paidUntil = 0);

}  // namespace lordward::server
