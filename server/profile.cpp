/*
 * Describes players to each other and passes news between them, whether they are real or made up.
 * Real players live in world.players and are reached through a Session; made-up ones come from
 * FindPerson and are scaled by the age of the area before they are shown. DescribeOther by id
 * joins both paths: it tries the made-up people first, then the real players. Tell puts news into
 * the world's queue.
 */
#include "server/profile.h"

#include <algorithm>
#include <cmath>
#include <string_view>

#include "server/challengers.h"
#include "server/guilds.h"
#include "server/peak/rivals.h"
#include "server/requests/guild/guild.h"
#include "server/vip.h"

namespace lordward::server {

Json DescribePlayer(const Session& session) {
    const Json& player = session.Player();
    Json profile = {{"gpId", session.gpId},
                    {"level", PlayerLevel(session)},
                    {"vipLevel", VipLevel(session)},
                    {"societyName", IsInGuild(session) ? GuildOf(session)["name"] : Json("")},
                    {"isOnline", 1}};
    for (const char* key : {"name", "icon", "iconFrame", "battleSword"}) profile[key] = player[key];
    return profile;
}

// How many days the area's first player has been here, counted to the last day that this player has seen: his
// rankings are settled by that day.
static std::int64_t DayOfArea(const Session& session) {
    const Json& player = session.Player();
    // Starting from the player's own time gives a result even if nobody else is in his area.
    std::int64_t first = player["createdAt"];
    for (const auto& [gpId, other] : session.world.players) {
        if (other["areaId"] == player["areaId"]) first = std::min<std::int64_t>(first, other["createdAt"]);
    }
    // Rounds up to whole days: if the first player came 30 hours before the reset, this is day 2.
    return (player["nextResetTime"].get<std::int64_t>() - first + day - 1) / day;
}

// Growth is fast at first and then slows. The share of the full level and power is 0.6 on day 1,
// about 0.87 on day 4 (0.6 + 0.4 * 2 / 3) and 1 from day 8 on, so a level of 50 shows as 30 on the
// first day.
Person Grown(Person person, std::int64_t day) {
    constexpr double atFirst = 0.6;
    constexpr std::int64_t grownUp = 8;
    const auto isHe = [&](const Person& one) { return std::string_view(one.gpId) == person.gpId; };
    // Someone who isn't in People() doesn't grow and comes back unchanged.
    if (std::ranges::none_of(People(), isHe)) return person;
    // The lower bound keeps the logarithm from falling below 0, and the upper one ends the growth
    // on day 8.
    const double days = double(std::clamp<std::int64_t>(day, 1, grownUp));
    const double share = atFirst + (1 - atFirst) * std::log2(days) / std::log2(grownUp);
    person.level = static_cast<int>(std::lround(share * person.level));
    person.battleSword = static_cast<int>(std::lround(share * person.battleSword));
    return person;
}

Person Grown(const Session& session, const Person& person) { return Grown(person, DayOfArea(session)); }

std::optional<Person> PersonNow(const Session& session, const std::string& gpId) {
    const Person* person = FindPerson(gpId);
    return person ? std::optional(Grown(session, *person)) : std::nullopt;
}

// Only the level and the power are replaced; the row keeps its other keys.
void ShowGrown(const Session& session, Json& row) {
    const auto person = PersonNow(session, row["gpId"]);
    if (person) row.update({{"level", person->level}, {"battleSword", person->battleSword}});
}

Json DescribeOther(const Session& session, const Person& person) {
    Json profile = Describe(AsMet(session.Player()["scoreArena"], Grown(session, person)));
    profile["societyName"] = GuildNow(session, person);
    return profile;
}

Json DescribeOther(const Session& session, const std::string& gpId) {
    if (const Person* person = FindPerson(gpId)) {
        Json profile = DescribeOther(session, *person);
        // The power of a made-up arena player isn't stored, but computed from his heroes.
        if (profile["battleSword"] == 0) profile["battleSword"] = PowerOf(*person, session.world);
        return profile;
    }
    Json profile = DescribePlayer(OtherPlayer(session, gpId));
    // DescribePlayer reports everyone as online, so the real state has to be set after it.
    profile["isOnline"] = session.world.isConnected(gpId) ? 1 : 0;
    return profile;
}

std::vector<std::string> OtherPlayers(const Session& session) {
    const Json area = session.Player()["areaId"];
    std::vector<std::string> others;
    for (const auto& [gpId, player] : session.world.players) {
        if (gpId != session.gpId && player["areaId"] == area) others.push_back(gpId);
    }
    return others;
}

Session OtherPlayer(const Session& session, const std::string& gpId) {
    if (!session.world.Player(gpId)) throw Refusal{BadRequest};
    // The new session acts for the other player but keeps the language of the one who asks.
    return {session.world, gpId, session.language};
}

std::vector<Session> PlayersIn(World& world, const Json& guildOrRoom) {
    std::vector<Session> players;
    for (const Json& member : guildOrRoom["members"]) {
        // Members that the world doesn't know as players, such as made-up ones, are left out. The
        // sessions have no language.
        if (world.Player(member["gpId"])) players.push_back({world, member["gpId"], ""});
    }
    return players;
}

std::vector<Session> OthersIn(const Session& session, const Json& guildOrRoom) {
    std::vector<Session> others;
    for (const Session& player : PlayersIn(session.world, guildOrRoom)) {
        if (player.gpId != session.gpId) others.push_back(player);
    }
    return others;
}

void Tell(World& world, const std::string& gpId, const Reply& news) {
    // The news is only queued here, in the order of the calls.
    world.news.push_back({gpId, news.json});
}

void Tell(World& world, const std::string& gpId, int code, const Json& data) {
    Reply news;
    news.Push(code, data);
    Tell(world, gpId, news);
}

}  // namespace lordward::server
