#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// A match of the finals. Each round adds its matches once its players are known.
struct PeakMatch {
    int id;  // within its group
    int stage;
    std::string attacker, defender;  // by gpId
    int isWin;                       // 1 the attacker, 0 the defender, -1 while it isn't over
    std::int64_t logId;              // of its recorded fight, different in each group and season
    const std::string& Winner() const { return isWin == 1 ? attacker : defender; }
    const std::string& Loser() const { return isWin == 1 ? defender : attacker; }
};

// The finals are the same for all who play on this server. They are drawn when somebody first asks for them.

// For so many seasons their champions are honoured.
constexpr std::int64_t rememberedSeasons = 4;

// Lets the season that runs have finals of its own. Those of the last one are played to their end before:
// they bring each player his place, the champion, and what became of the bets.
void BeginPeakSeason(World& world);
// "king", "master" or empty: who has been here this season takes part with a line-up, among the kings if his
// score is good.
std::string PeakGroup(Session& session);
// All matches of a group up to the stage that runs, round by round.
std::vector<PeakMatch> PeakBracket(Session& session, const std::string& group);
// Tells a bet how its match has ended. What it has won is due until it is paid.
void SettleBet(Json& bet, const PeakMatch& match);
// The hero whom one of them has banned his opponent from using, or 0. Of the rivals, every third bans the
// best one, who stays banned when the opponent changes his line-up.
int BannedBy(World& world, const PeakMatch& match, const std::string& gpId);
void BanHero(World& world, const PeakMatch& match, const std::string& gpId, std::int64_t hero);
// The teams with which somebody fights there.
Json TeamsIn(World& world, const PeakMatch& match, const std::string& gpId);
// Somebody as every list shows him.
Json PeakHead(World& world, const std::string& gpId);
// The line-up that he has now, as windows show it.
Json PeakLineUp(World& world, const std::string& gpId);
// Both, but with the line-up with which he fights there, or has fought.
Json PeakPlayer(World& world, const PeakMatch& match, const std::string& gpId);
// The player's match in the round that runs, or none.
const PeakMatch* OwnMatch(const Session& session, const std::vector<PeakMatch>& bracket);
// Older servers had finals for each player: his champions become everybody's, and his open bets are won.
void SharePeakFinals(World& world);

}  // namespace lordward::server
