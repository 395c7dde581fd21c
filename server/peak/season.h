#pragma once

#include <cstdint>

#include "server/requests/requests.h"

namespace lordward::server {

// A season of the peak game lasts a day and begins at nine in the evening. It has a score phase, and the
// finals in its last hour.
enum PeakStage { ScorePhase = 1, Draw, Last32, Last16, LastEight, LastFour, ThirdPlace, Final, Champion };

struct PeakTime {
    std::int64_t season;
    int stage;
    std::int64_t end;  // when the stage ends
};
PeakTime PeakNow(const World& world);
// Moves the peak game's clock to the beginning of a stage.
void EnterPeakStage(World& world, int stage);

// The present stage, as clients read it.
Json PeakState(const World& world);
// Tells the player of the present stage, if he hasn't heard of it yet.
void TellPeakStage(Session& session, Reply& out);
// Called with each heartbeat: if the next stage begins before the next heartbeat, the player is told of it in
// time.
void AwaitPeakStage(const Session& session);

// Pays the rewards of the player's last season, if it is over. He takes part in the next one once he looks at
// it.
void EndPeakSeason(Session& session);
// The player's record in the present season.
Json& PeakRecord(Session& session);
Json NewPeakRecord();
// Begins a new day in the score arena. Boxes that the player hasn't claimed come by mail.
void EndScoreArenaDay(Session& session);

}  // namespace lordward::server
