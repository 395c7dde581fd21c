#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/json.h"
#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The guilds that were there before the player. Their members are made up, like all others.
struct GuildSeed {
    const char* id;
    const char* name;
    const char* notice;
    int icon, iconBg, frame, frameBg;
    std::int64_t exp;
    int joinStatus;  // 0: everybody who meets the limits, 1: who is accepted, 2: nobody
    int levelLimit, swordLimit;
    int strangers;  // members besides the people whom everybody knows
};

const std::vector<GuildSeed>& Guilds();
const GuildSeed* FindGuild(const std::string& id);

// The strongest first.
std::vector<const Person*> MembersOf(const GuildSeed& guild);
// Those who belong to guilds alone.
const std::vector<Person>& GuildPeople();
// People without a guild who may ask for one.
const std::vector<const Person*>& Homeless();

// The guild's level, by what its bag holds of experience.
int GuildLevel(const World& world, const Json& guild);
// The battle power of all members.
std::int64_t TotalSword(const Json& guild);
// Without members; with every key that there is.
Json NewGuild(const World& world, const std::string& id, const std::string& name);
// As it is when the player joins it: with its members and its log of the last days.
Json OpenGuild(const World& world, const GuildSeed& seed);
// A line of a list or ranking.
Json DescribeGuild(const Session& session, const GuildSeed& seed);
Json DescribeGuild(const World& world, const Json& guild);
// From what lists tell of him.
Json NewMember(Json member, int duty, std::int64_t joinTime);

// Adds a line to the guild's log: who did it and what, by the client's types.
enum GuildLog {
    Joined = 1,
    Left = 2,
    Expelled = 3,
    Notice = 4,
    NewLord = 5,
    Promoted = 6,
    Dismissed = 7,
    Researched = 8,
    ReachedLevel = 9,
    SignedIn = 10,
    SpedUp = 11,
    Allotted = 12,
    LordChanged = 13,
};
void WriteGuildLog(Json& guild, int type, std::int64_t time, Json details);

// Older servers kept each player's guild, and those that he had left, in his own data: puts them where all
// find them.
void ShareGuilds(World& world);

}  // namespace lordward::server
