#pragma once

#include "server/guilds.h"
#include "server/requests/requests.h"

namespace lordward::server {

enum GuildDuty { Member = 0, ViceLord = 1, Lord = 2 };
// Statuses for which the client has texts.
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

// The player's guild, which all its members share; refuses a player without one. It has the keys of the
// client's record, and some more: "log", "gifts".
Json& GuildOf(const Session& session);
// The guilds of the player's area that a real player has joined or founded, by id.
std::map<std::string, Json>& SharedGuilds(const Session& session);
bool IsInGuild(const Session& session);
// Refuses a player without a guild.
void MustBeInGuild(const Session& session);
// Sends a push to all real players of the guild but the player himself.
void TellOthers(const Session& session, const Json& guild, int code, const Json& data);
// Sends a push to all real players of the player's guild; he gets it with his reply.
void TellGuild(const Session& session, int code, const Json& data, Reply& out);
// Changes another real player's data, here and in his client.
void ChangeOther(const Session& other, const Json& changes);
// The entry of a guild in the player's area, as lists show it.
Json DescribeGuild(const Session& session, const std::string& id);
// The name of a made-up player's present guild.
std::string GuildNow(const Session& session, const Person& person);
// Whether a made-up player can't join another guild: he leads one, or is in one with real players.
bool HasGuild(const Session& session, const Person& person);
// The player's guild; refuses him if his duty is too low.
Json& GuildOfOfficer(const Session& session, int lowest = ViceLord);
// Refuses a player who leads no guild.
void MustBeOfficer(const Session& session);
// A member of the guild, or the player as a member; refuses the request if there is no such member.
Json& MemberOf(Json& guild, const std::string& gpId);
Json& MemberOf(const Session& session);
// The player as the one who acts, in lines of the log.
Json Actor(const Session& session);

// Adds items to the guild's bag, here and in the clients.
void GiveToGuild(Session& session, const std::vector<Item>& items, Reply& out);

std::size_t MostMembers(const World& world, const Json& guild);
// Tells the guild's rank anew after a member has come or gone, which changes the guild's battle power.
void TellRank(const Session& session, Json& guild);

// Refuses a player who is in a guild by now, as one may have accepted him meanwhile, or who has just left
// one.
void RefuseWhoMayNotJoin(const Session& session);
// Answers the player's applications after a while, as a made-up officer would. Guilds of a real lord with
// active officers answer themselves.
void AnswerApplications(Session& session, Reply& out);
// Takes a made-up player out of his old guild, unless he is its lord.
void LeaveOldGuild(const Session& session, const Person& person);
// Adds a made-up player to the guild.
void AddMember(const Session& session, Json& guild, const Person& person, Reply& out);

// Makes the player a member of a guild of his area, which may be a new one. Returns the changes of his data
// for his client, which then loads the guild.
Json JoinGuild(Session& session, Json guild, int duty);

// Lets the player join the first guild that has room, whatever its limits are.
void JoinAnyGuild(Session& session, Reply& out);

// Makes the player the lord of an older guild without real players.
void LeadGuild(Session& session);

// Ends the day of the area's guilds if it is over, for all players who took part in it: their rewards depend
// on what they did together.
void EndDay(const Session& session);

// Catches up on what made-up players have done for the guild: they sign in, bring gifts, come and go, and ask
// to join.
void LiveInGuild(Session& session, Reply& out);

// Begins the player's new day in the guild. Returns the changes of his data for his client.
Json EndGuildDay(Session& session);
// Sends the guild's record after a new day has begun for it.
void TellGuildDay(const Session& session, Reply& out);
// Called with each heartbeat: tells the player what has happened in his guild, or with his applications.
void AwaitGuild(Session& session, Reply& out);

}  // namespace lordward::server
