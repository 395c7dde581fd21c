#pragma once

#include "server/requests/guild/guild.h"

// The guild war of an area: its points, and the guilds that fight for them.
namespace lordward::server {

constexpr int warPlay = 170110101;
constexpr int warCoins = 3;                 // the number of the technology's bonus
constexpr std::int64_t watchSeconds = 600;  // how long a member defends a point; the game tells him so
enum LogResult { Took = 10, Failed = 11, Held = 30, Lost = 31 };

// The present state of the war. A guild takes part as soon as one of its players looks at it. {"points": by
// id {"owner", "seized", "watch" by member}, "scores" by guild, "ends", "counted", "moved"}
Json& War(const Session& session);
// Refuses the request if there is no such point.
Json& PointOf(Json& war, const std::string& id);

std::string MyGuild(const Session& session);
// Null for a guild that no real player has ever joined.
Json* FindSharedGuild(const Session& session, const std::string& id);
// A guild's entry in the lists of the war.
Json Standing(const Session& session, const std::string& id);
// The made-up members of a guild, the strongest first.
std::vector<const Person*> MadeUpMembers(const Session& session, const std::string& guild);

// A player as a fighter in the war, real or made up.
Json Fighter(const Session& session, const std::string& gpId);
// The battle power of the heroes with which a player fights.
std::int64_t PowerOf(const Session& session, const std::string& gpId);
// The real players who defend a point, the strongest first.
std::vector<std::string> Watchers(const Session& session, const Json& point, std::int64_t time);
// The same, with made-up players who fill the team.
std::vector<std::string> Defenders(const Session& session, const Json& point);
// A battle of members of the player's guild against those of another guild, or against the guards of a free
// point.
Json Battle(const Session& session, const std::vector<std::string>& members,
            const std::vector<std::string>& people, const std::string& others, bool isAttack);

// A guild's log of its wars: {"lines", "logged", "log"}.
Json& Chronicle(Json& guild);
// Adds a line to a guild's log. Guilds without real players have none, as nobody would read it.
void WriteLog(const Session& session, const std::string& guild, LogResult result, const std::string& pointId,
              const std::string& others, const Json& details);
// The recorded battle of a line in the log, for fights between made-up players or against one who was on
// watch. So that it ends as the log tells, the losing side sends its weakest member alone. A player who has
// held the point on watch was alone, too.
Json SettledBattle(const Session& session, const Json& line);

}  // namespace lordward::server
