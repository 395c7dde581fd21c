#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The player's entry in lists, with the same keys as that of a made-up player.
Json DescribePlayer(const Session& session);

// A made-up player as he is on a day of the area, from 1: he grows during the first week.
Person Grown(Person person, std::int64_t day);
// The same on the area's present day, which counts from its first player.
Person Grown(const Session& session, const Person& person);
// The same by his id; no value if the id isn't a made-up player's.
std::optional<Person> PersonNow(const Session& session, const std::string& gpId);
// Updates a made-up player's row in a list that all players share; rows of real players stay as they are.
void ShowGrown(const Session& session, Json& row);

// A made-up player's entry in lists, with the guild that he is in now: he may have joined or left a guild of
// real players.
Json DescribeOther(const Session& session, const Person& person);
// The same by id, also for real players; refuses the request if there is no such player.
Json DescribeOther(const Session& session, const std::string& gpId);

// The other real players of the player's area, and one of them by id.
std::vector<std::string> OtherPlayers(const Session& session);
Session OtherPlayer(const Session& session, const std::string& gpId);
// The real players among the members of a guild or team.
std::vector<Session> PlayersIn(World& world, const Json& guildOrRoom);
// The same without the player himself.
std::vector<Session> OthersIn(const Session& session, const Json& guildOrRoom);
// Sends news to a player at once, if he is connected.
void Tell(World& world, const std::string& gpId, const Reply& news);
void Tell(World& world, const std::string& gpId, int code, const Json& data);

}  // namespace lordward::server
