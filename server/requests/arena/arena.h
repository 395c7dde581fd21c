#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// A new day begins. They give the player's data that the client knows.
Json EndArenaDay(Session& session);
Json EndStarTask(Session& session);

// The fights of a player in the score arena: those of a new day, and a recorded one by its number, or null.
Json NewScoreArenaDay();
const Json* ScoreBattle(Session& session, const std::string& id);
// Now and then a rival challenges the player there.
void ChallengePlayer(Session& session, Reply& out);
// The bets on matches of the peak game that have ended meanwhile: by mail, as he may be in a battle.
void PayPeakBets(Session& session);
// The day's star task, if the player has none yet; and a battle in the arena that may have counted for it.
void DealStarTask(Session& session);
void CountForStarTask(Session& session, const Json& heroes, bool isWin, Reply& out);
// In the arena, the star of the day helps those heroes of the player who belong to its camp.
void HelpByStar(const Session& session, Json& fighter);
// Anybody, as he defends his place there.
Json ArenaDefender(const Session& session, const std::string& gpId);
// Now and then others challenge the player in the arena, or offer to share their star tasks.
void HearOfArena(Session& session, Reply& out);
void HearOfStarTasks(Session& session, Reply& out);

}  // namespace lordward::server
