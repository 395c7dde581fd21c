#pragma once

#include "server/guilds.h"
#include "server/requests/requests.h"

namespace lordward::server {

enum GuildDuty { kMember = 0, kViceLord = 1, kLord = 2 };
/// Statuses that the client has texts for.
enum GuildStatus {
    kNoGuild = 5201,
    kNotAllowed = 5202,
    kGuildFull = 5203,
    kNameTaken = 5204,
    kJustLeft = 5205,
    kTooManyAsked = 5206,
    kTooManyResearches = 5207,
};

/// The player's guild, as his data keep it; refuses who is in none. Its keys are those of the client's
/// record, and some more: "log", "gifts".
Json& GuildOf(const Session& session);
bool IsInGuild(const Session& session);
/// Refuses members whose duty is too low.
Json& GuildOfOfficer(const Session& session, int lowest = kViceLord);
/// Refuses who is no member.
Json& MemberOf(Json& guild, const std::string& gpId);
Json& MemberOf(const Session& session);
/// Who the player is, as lines of the log tell it.
Json Actor(const Session& session);

/// Moves items into or out of the guild's bag, here and in the client.
void GiveToGuild(Session& session, const std::vector<Item>& items, Reply& out);

/// Makes the player a member. The client then asks for the guild.
Json JoinGuild(Session& session, Json guild, int duty);

/// The first guild that has room takes him, whatever it asks of others.
void JoinAnyGuild(Session& session, Reply& out);

/// Makes him the lord of an old guild.
void LeadGuild(Session& session);

/// What the others do meanwhile: they sign in, bring gifts, come and go, and ask to join.
void LiveInGuild(Session& session, Reply& out);

}  // namespace lordward::server
