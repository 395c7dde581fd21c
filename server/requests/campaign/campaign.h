#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// A new day begins. Some give the player's data that the client knows.
void EndStoryDay(Session& session);
void EndCloisterDay(Session& session);
void EndStarDay(Session& session);
Json EndHeroTrialDay(Session& session);
Json EndTempleDay(Session& session);

// A wave of the story is won without a fight; and all of the chaos.
void WinStoryWave(Session& session, std::int64_t id, std::int64_t parentId, Reply& out);
void WinChaos(Session& session, Reply& out);
// The bosses of the purgatory that the player has reached since this was last asked.
Json OpenPurgatory(Session& session);
// The monsters of the unmapped roads fit the level that the player has reached.
void FitCheckpoint(Session& session);
// The vitality for the unmapped roads that has grown back by now.
void GrowVitality(Session& session, Reply& out);

}  // namespace lordward::server
