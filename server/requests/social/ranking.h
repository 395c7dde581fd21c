#pragma once

#include <cstdint>
#include <functional>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// Ranks the made-up players, and the real ones who have a score. Each row has the score under "value", and a
// "rank".
Json RankPeople(const Session& session, const std::function<std::int64_t(const Person&)>& scoreOf,
                const std::function<std::int64_t(const Session&)>& scoreOfPlayer,
                const std::vector<Person>& people = People());

// All players who took part in a ranking that has ended. The first of them who comes settles it for all,
// before any score is reset: each place depends on the others.
std::vector<Session> PlayersWho(World& world, const std::function<bool(const Json& player)>& tookPart);

// The deepest wave that a made-up player has reached in the lost cloister.
inline int CloisterWave(const Person& person) { return 1 + person.level * person.level / 32; }

// A ranking by the number that clients use for it.
Json Ranked(const Session& session, std::int64_t type);

// The player's place in a ranking; 0 if he isn't in it.
std::int64_t PlaceOf(const Json& player, const Json& ranking);

// How often real players have praised a player or a guild.
int PraiseFor(const World& world, const std::string& id);

// One page of a ranking; pages begin at 1.
Json PageOf(const Json& ranking, std::int64_t page, std::int64_t size);

// The title of a letter about a place, which names the ranking.
std::string TitleOfPlace(int rankType, std::int64_t place);
// Sends the reward for a place in a ranking by mail, so many times; nothing for place 0.
void PayPlace(Session& session, int rankType, std::int64_t place, std::int64_t times = 1);
// Pays a place once for each night since the player's last day here, or since `paidUntil` if that is later,
// for a week at most.
void PayNights(Session& session, int rankType, std::int64_t place, std::int64_t paidUntil = 0);

}  // namespace lordward::server
