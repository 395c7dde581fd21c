#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/json.h"
#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The guilds of a new server. Their members are made-up players.
struct GuildSeed {
    const char* id;
    const char* name;
    const char* notice;
    int icon, iconBg, frame, frameBg;
    std::int64_t exp;
    int joinStatus;  // 0: everybody who meets the limits, 1: accepted applicants, 2: nobody
    int levelLimit, swordLimit;
    int strangers;  // made-up members who exist only in this guild
};

const std::vector<GuildSeed>& Guilds();
const GuildSeed* FindGuild(const std::string& id);

// The guild's members, the strongest first.
std::vector<const Person*> MembersOf(const GuildSeed& guild);
// Made-up players who exist only as members of guilds, or as applicants.
const std::vector<Person>& GuildPeople();
// Made-up players without a guild, who may ask to join one.
const std::vector<const Person*>& Homeless();

// The guild's level, by the experience in its bag.
int GuildLevel(const World& world, const Json& guild);
// The battle power of all members.
std::int64_t TotalSword(const Json& guild);
// The record of a new guild: all its keys, and no members.
Json NewGuild(const World& world, const std::string& id, const std::string& name);
// A seed's guild as a player finds it when he joins: with its members, and the log of the last days.
Json OpenGuild(const World& world, const GuildSeed& seed);
// A guild's entry in lists and rankings.
Json DescribeGuild(const Session& session, const GuildSeed& seed);
Json DescribeGuild(const World& world, const Json& guild);
// Makes a guild's member from a player's entry in lists.
Json NewMember(Json member, int duty, std::int64_t joinTime);

// Types of lines in the guild's log, as the client numbers them.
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

// Older servers kept a player's guild, and the guilds that he had left, in his own data. Moves them to
// `world.guilds`, which all players share.
void ShareGuilds(World& world);

}  // namespace lordward::server
