#pragma once

#include <string>
#include <vector>

#include "server/peak/season.h"

namespace lordward::server {

// A match of the finals. Each round adds its matches once its players are known.
struct PeakMatch {
    int id;
    int stage;
    std::string attacker, defender;  // by gpId
    int isWin = -1;                  // 1 the attacker, 0 the defender
    const std::string& Winner() const { return isWin == 1 ? attacker : defender; }
    const std::string& Loser() const { return isWin == 1 ? defender : attacker; }
};

// "king", "master" or empty: the player takes part with a line-up, among the kings if his score is good.
std::string PeakGroup(Session& session);
// All matches of a group up to the stage that runs, round by round.
std::vector<PeakMatch> PeakBracket(Session& session, const std::string& group);
// What is left of the season in the player's record is played when the next one has begun: it brings his
// place, the champion, and what became of his bets.
void EndPeakFinals(Session& session);
// Tells a bet how its match has ended. What it has won is due until it is paid.
void SettleBet(Json& bet, const PeakMatch& match);
// The hero whom one of them has banned his opponent from using, or 0. Every third player bans the best one.
// The player's own stays banned when he changes his line-up.
int BannedBy(const Session& session, Json& record, const PeakMatch& match, const std::string& gpId);
// The teams with which somebody fights there.
Json TeamsIn(const Session& session, Json& record, const PeakMatch& match, const std::string& gpId);
// The player's match in the round that runs, or none.
const PeakMatch* OwnMatch(const Session& session, const std::vector<PeakMatch>& bracket);

}  // namespace lordward::server
