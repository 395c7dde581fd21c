#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The player as every list shows him, with the keys that other people have there.
Json DescribePlayer(const Session& session);

// One of the people as far as he has come on a day, from 1: they have grown up after a week.
Person Grown(Person person, std::int64_t day);
// As the player meets him now: they begin with the area's first player.
Person Grown(const Session& session, const Person& person);
// The same by his id; none for somebody who isn't made up.
std::optional<Person> PersonNow(const Session& session, const std::string& gpId);
// The same for a row of a list that is kept for all; those who really play stay as they are.
void ShowGrown(const Session& session, Json& row);

// Somebody else, with the guild that he is in now: he may have joined or left the player's.
Json DescribeOther(const Session& session, const Person& person);
// The same by his id, also for those who really play here; refuses the request where there is nobody.
Json DescribeOther(const Session& session, const std::string& gpId);

// Those who really play here: all others of the player's area, and one of them.
std::vector<std::string> OtherPlayers(const Session& session);
Session OtherPlayer(const Session& session, const std::string& gpId);
// The members of a guild or team who really play.
std::vector<Session> PlayersIn(World& world, const Json& guildOrRoom);
// The same without the player himself.
std::vector<Session> OthersIn(const Session& session, const Json& guildOrRoom);
// He hears of it at once, if he is connected.
void Tell(World& world, const std::string& gpId, const Reply& news);
void Tell(World& world, const std::string& gpId, int code, const Json& data);

}  // namespace lordward::server
