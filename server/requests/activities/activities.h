#pragma once

#include "server/requests/requests.h"
#include "server/requests/social/ranking.h"

namespace lordward::server {

// What a request has changed counts for festivals and campaigns: recharges, spending, summons. The client
// hears how far the campaigns are now.
void CountForActivities(Session& session, Reply& out);
// The time since the player was heard last, if he was there meanwhile. If not, his client, which has counted
// on, hears how long it was.
void CountOnlineTime(Session& session, Reply& out);

// A new day begins. Gives the player's data that the client knows.
Json EndActivityDay(Session& session);
// The gifts for staying begin anew. Those that were left, and that the time was enough for, come by mail.
void EndOnlineDay(Session& session);
Json EndSignInDay(Session& session);
// The day's tasks that are done and their boxes come by mail, if the player has left them.
void EndTaskDay(Session& session);
// All rankings of a new server are over, whatever day it is.
void SettleWeekRanks(Session& session);
// A letter with what the player has earned there and not taken in time, if there is anything. The function is
// one of WndType.
void WriteLeft(Session& session, int function, const std::vector<Item>& left);
// The steps of an event that the player has taken, in a record that keeps those of several.
Json& TakenIn(Json& holder, std::int64_t event);
constexpr int takenBefore = 1500;
// What lasts, as the client's list has it.
Json Lasting(Session& session);
// All lists, for a client that is there while they change.
void SendActivities(Session& session, Reply& out);

// The players by what they have recharged or spent: {"myRank", "myScore", "rankInfo"}.
Json AmountRanking(Session& session, std::int64_t event);
// The festivals with a wheel, a lottery and dice, and the hero's.
Json GamesOfChance(Session& session);
// Whether one hero answers the altar twice as often this week.
bool IsHeroWeek(const World& world);
// The festivals in which players pray, and which of them is on.
Json Prayers(Session& session);
void TellOpenPrayer(const World& world, Json& time);
// The treasure hunts begin anew each week.
void BeginHunts(Session& session);
void SendHunts(Session& session, Reply& out);
// The races of the first days.
void SendRaces(Session& session, Reply& out);
void TellHuntTimes(const World& world, Json& time);
// Tasks for the board of the tavern, as time goes by.
void FillTavern(Session& session);

// The running festivals count what was recharged, in diamonds.
void CountRecharge(Session& session, int diamonds, Reply& news);

}  // namespace lordward::server
