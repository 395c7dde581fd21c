// The wild bosses. All players hunt the same ones, and made-up players with them.
#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

enum WildBossState { Live, Robbed, Gone };

// All bosses in their present state. New ones come when there are too few.
Json& Bosses(World& world);
// A boss that a player calls. Great balls call stronger bosses, and so do all balls in the peak hours.
Json CallBoss(World& world, bool isGreat, const Json& summoner);
// The boss as clients read it. One that has fled for good has no deadline: its state won't change any more.
Json Told(const World& world, const Json& boss);

// The player as a member of those who fight the boss; he joins them if he hasn't yet.
Json& Own(const Session& session, Json& boss);
// Counts a member's damage. If others have slain the boss during the fight, the fight still brings its score.
void Strike(World& world, Json& boss, Json& member, std::int64_t damage, std::int64_t time);
// A member robs another one's score. The robber gets a little even from a member without any. The other
// players see it at once.
void Rob(World& world, Json& boss, Json& robber, Json& victim, std::int64_t time);

}  // namespace lordward::server
