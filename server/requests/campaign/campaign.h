#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// These begin a new day. Some return changes of the player's data for his client.
void EndStoryDay(Session& session);
void EndCloisterDay(Session& session);
void EndStarDay(Session& session);
Json EndHeroTrialDay(Session& session);
Json EndTempleDay(Session& session);

// Win a wave of the story, or all waves of the chaos, without a fight.
void WinStoryWave(Session& session, std::int64_t id, std::int64_t parentId, Reply& out);
void WinChaos(Session& session, Reply& out);
// The purgatory's bosses that the player has reached since the last call.
Json OpenPurgatory(Session& session);
// Fits the monsters of the unmapped roads to the player's level.
void FitCheckpoint(Session& session);
// Adds the vitality for the unmapped roads that has grown back by now.
void GrowVitality(Session& session, Reply& out);

}  // namespace lordward::server
