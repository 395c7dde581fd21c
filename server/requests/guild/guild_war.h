#pragma once

#include "server/requests/guild/guild.h"

// The guild war of an area: who holds which point, and who fights for it.
namespace lordward::server {

constexpr int warPlay = 170110101;
constexpr int warCoins = 3;                 // what a technology of the guild adds to
constexpr std::int64_t watchSeconds = 600;  // how long a member defends a point, as the game tells him
enum LogResult { Took = 10, Failed = 11, Held = 30, Lost = 31 };

// As it stands now. A guild takes part as soon as one of its players looks.
// {"points": by id {"owner", "seized", "watch" by member}, "scores" by guild, "ends", "counted", "moved"}
Json& War(const Session& session);
// Refuses an id that there isn't.
Json& PointOf(Json& war, const std::string& id);

std::string MyGuild(const Session& session);
// Null where nobody who really plays has ever been.
Json* FindSharedGuild(const Session& session, const std::string& id);
// What lists tell of a guild of the war.
Json Standing(const Session& session, const std::string& id);
// Those of a guild who are made up, the strongest first.
std::vector<const Person*> MadeUpMembers(const Session& session, const std::string& guild);

// A player or a made-up one, as he comes to the battle.
Json Fighter(const Session& session, const std::string& gpId);
// Of the heroes who fight.
std::int64_t PowerOf(const Session& session, const std::string& gpId);
// The players who are on watch at a point, the strongest first.
std::vector<std::string> Watchers(const Session& session, const Json& point, std::int64_t time);
// They, and so many others that it's a team.
std::vector<std::string> Defenders(const Session& session, const Json& point);
// Members of the player's guild against those of another one, or against those who hold a free point.
Json Battle(const Session& session, const std::vector<std::string>& members,
            const std::vector<std::string>& people, const std::string& others, bool isAttack);

// What a guild reads of its wars: {"lines", "logged", "log"}.
Json& Chronicle(Json& guild);
// For a guild that has players; nobody reads what the others did.
void WriteLog(const Session& session, const std::string& guild, LogResult result, const std::string& pointId,
              const std::string& others, const Json& details);
// What was fought out without a player's own hand. It ends as it did, since the guild that lost had sent its
// weakest member alone. Whoever was on watch was alone, too.
Json SettledBattle(const Session& session, const Json& line);

}  // namespace lordward::server
