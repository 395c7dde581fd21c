#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// These begin a new day, and return the changes of the player's data for his client.
Json EndArenaDay(Session& session);
Json EndStarTask(Session& session);

// The score arena: the record of a player's new day, and a recorded fight by its id, or null.
Json NewScoreArenaDay();
const Json* ScoreBattle(Session& session, const std::string& id);
// Now and then a rival challenges the player in the score arena.
void ChallengePlayer(Session& session, Reply& out);
// Pays the player's bets on matches of the peak game that have ended. The winnings come by mail, as he may be
// in a battle.
void PayPeakBets(Session& session);
// Gives the player the day's star task, if he has none yet. A battle in the arena may count for the task.
void DealStarTask(Session& session);
void CountForStarTask(Session& session, const Json& heroes, bool isWin, Reply& out);
// In the arena, the star of the day strengthens the player's heroes of its camp.
void HelpByStar(const Session& session, Json& fighter);
// Any player as a fighter with his arena defence.
Json ArenaDefender(const Session& session, const std::string& gpId);
// Now and then other players challenge the player in the arena, or offer to share their star tasks.
void HearOfArena(Session& session, Reply& out);
void HearOfStarTasks(Session& session, Reply& out);

}  // namespace lordward::server
