#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// A match of the finals. Each round's matches are added once its players are known.
struct PeakMatch {
    int id;  // within the match's group
    int stage;
    std::string attacker, defender;  // by gpId
    int isWin;                       // 1 the attacker, 0 the defender, -1 while it isn't over
    std::int64_t logId;              // the number of its recorded fight, unique across groups and seasons
    const std::string& Winner() const { return isWin == 1 ? attacker : defender; }
    const std::string& Loser() const { return isWin == 1 ? defender : attacker; }
};

// The finals are the same for all players of this server. Their groups are drawn when they are first asked
// for.

// The champions of so many seasons are remembered.
constexpr std::int64_t rememberedSeasons = 4;

// Begins the finals of the present season, if they haven't begun. Those of the last season are played to
// their end before, which settles each player's place, the champion, and the bets.
void BeginPeakSeason(World& world);
// The player's group, "king" or "master", or empty. A player who has been here this season takes part if he
// has a line-up; the kings have the best scores.
std::string PeakGroup(Session& session);
// All matches of a group up to the stage that runs, round by round.
std::vector<PeakMatch> PeakBracket(Session& session, const std::string& group);
// Settles a bet whose match has ended. The winnings are due until they are paid.
void SettleBet(Json& bet, const PeakMatch& match);
// The hero that a player of the match has banned his opponent from using, or 0. Every third rival bans his
// opponent's best hero, which stays banned when the opponent changes his line-up.
int BannedBy(World& world, const PeakMatch& match, const std::string& gpId);
void BanHero(World& world, const PeakMatch& match, const std::string& gpId, std::int64_t hero);
// The teams with which a player fights in this match.
Json TeamsIn(World& world, const PeakMatch& match, const std::string& gpId);
// A player's entry in lists.
Json PeakHead(World& world, const std::string& gpId);
// A player's present line-up, as windows show it.
Json PeakLineUp(World& world, const std::string& gpId);
// Both of these, but with the line-up of this match.
Json PeakPlayer(World& world, const PeakMatch& match, const std::string& gpId);
// The player's match in the present round, or null.
const PeakMatch* OwnMatch(const Session& session, const std::vector<PeakMatch>& bracket);
// Older servers had separate finals for each player: his champions are now everybody's, and his open bets
// count as won.
void SharePeakFinals(World& world);

}  // namespace lordward::server
