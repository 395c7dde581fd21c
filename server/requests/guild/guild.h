#pragma once

#include "server/guilds.h"
#include "server/requests/requests.h"

namespace lordward::server {

enum GuildDuty { Member = 0, ViceLord = 1, Lord = 2 };
// Statuses that the client has texts for.
enum GuildStatus {
    NoGuild = 5201,
    NotAllowed = 5202,
    GuildFull = 5203,
    NameTaken = 5204,
    JustLeft = 5205,
    TooManyAsked = 5206,
    TooManyResearches = 5207,
    OnWatch = 5208,
    TooManyOfficers = 5209,
    MemberGone = 5210,
    GuildGone = 5211,
    LeadsTooMuch = 5212,
    GoodsGone = 5213,
    DrawnFor = 5214,
    PointFull = 5215,
    PointChangedHands = 5216,
    InGuildAlready = 5220,
    AsksNoMore = 5221,
    BegunMeanwhile = 5222,
    NeedsNoHelp = 5223,
    BossLevelChanged = 5224,
    HasManyApplicants = 5230,
};

// The player's guild, the same for all its members; refuses who is in none. Its keys are those of the
// client's record, and some more: "log", "gifts".
Json& GuildOf(const Session& session);
// Those of the player's area that somebody who really plays has joined or founded, by their ids.
std::map<std::string, Json>& SharedGuilds(const Session& session);
bool IsInGuild(const Session& session);
// All who really play in it but the player himself hear of it at once.
void TellOthers(const Session& session, const Json& guild, int code, const Json& data);
// The player hears of it, too, with his reply.
void TellGuild(const Session& session, int code, const Json& data, Reply& out);
// A guild of the player's area as lists tell it.
Json DescribeGuild(const Session& session, const std::string& id);
// The name of the guild that one of the made-up people is in now.
std::string GuildNow(const Session& session, const Person& person);
// Whether one of them leads a guild, or is in one that somebody plays in. Any other lets him go.
bool HasGuild(const Session& session, const Person& person);
// Refuses members whose duty is too low.
Json& GuildOfOfficer(const Session& session, int lowest = ViceLord);
// Refuses who is no member.
Json& MemberOf(Json& guild, const std::string& gpId);
Json& MemberOf(const Session& session);
// Who the player is, as lines of the log tell it.
Json Actor(const Session& session);

// Moves items into or out of the guild's bag, here and in the client.
void GiveToGuild(Session& session, const std::vector<Item>& items, Reply& out);

std::size_t MostMembers(const World& world, const Json& guild);
// Somebody else comes into the player's guild.
void AddMember(const Session& session, Json& guild, const Person& person, Reply& out);

// Makes the player a member of a guild of his area, be it a new one. Gives his data that the client knows:
// it then asks for the guild.
Json JoinGuild(Session& session, Json guild, int duty);

// The first guild that has room takes him, whatever it asks of others.
void JoinAnyGuild(Session& session, Reply& out);

// Makes him the lord of an old guild that nobody else plays in.
void LeadGuild(Session& session);

// Ends the day of the area's guilds if it is over, for all who were there on it: what they get depends on
// what they did together.
void EndDay(const Session& session);

// What the others do meanwhile: they sign in, bring gifts, come and go, and ask to join.
void LiveInGuild(Session& session, Reply& out);

// The player's new day begins. Gives his data that the client knows.
Json EndGuildDay(Session& session);
// What has begun anew of the guild itself.
void TellGuildDay(const Session& session, Reply& out);
// What happens in the player's guild meanwhile, or with his applications.
void AwaitGuild(Session& session, Reply& out);

}  // namespace lordward::server
