#pragma once

#include <cstdint>

#include "server/requests/requests.h"

namespace lordward::server {

// A season of the peak game lasts a day, and the next one begins at once: the score phase from nine in the
// evening on, and the finals in its last hour.
enum PeakStage { ScorePhase = 1, Draw, Last32, Last16, LastEight, LastFour, ThirdPlace, Final, Champion };

struct PeakTime {
    std::int64_t season;
    int stage;
    std::int64_t end;  // of the stage
};
PeakTime PeakNow(const World& world);
// Lets a stage begin now.
void EnterPeakStage(World& world, int stage);

// What clients are told of it.
Json PeakState(const World& world);
// Tells a new stage to the player who is there.
void TellPeakStage(Session& session, Reply& out);
// With each heartbeat: if the next stage begins before the one that follows, the player hears of it in time.
void AwaitPeakStage(const Session& session);

// Pays what the player's last season has brought, if it is over. He enters the next one by looking at it.
void EndPeakSeason(Session& session);
// The player's part in the season that runs.
Json& PeakRecord(Session& session);
Json NewPeakRecord();
// A new day in the score arena. The boxes that the player has left come by mail.
void EndScoreArenaDay(Session& session);

}  // namespace lordward::server
