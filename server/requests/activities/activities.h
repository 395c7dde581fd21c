#pragma once

#include "server/requests/requests.h"
#include "server/requests/social/ranking.h"

namespace lordward::server {

// Counts what a request has changed (recharges, spending, summons) for festivals and campaigns, and tells the
// client how far the campaigns are now.
void CountForActivities(Session& session, Reply& out);
// Counts the time since the player's last request as time online. If he was away meanwhile, his client has
// counted that time, too: it is told the right value.
void CountOnlineTime(Session& session, Reply& out);

// Begins a new day. Returns the changes of the player's data for his client.
Json EndActivityDay(Session& session);
// Begins a new day for the gifts for time online. Gifts for which the time was enough, and that the player
// hasn't claimed, come by mail.
void EndOnlineDay(Session& session);
Json EndSignInDay(Session& session);
// Sends the rewards of the day's finished tasks and their boxes by mail, if the player hasn't claimed them.
void EndTaskDay(Session& session);
// Marks all rankings of a new server as over, whatever day it is.
void SettleWeekRanks(Session& session);
// Sends a letter with rewards that the player has earned in a function (WndType) and not claimed in time, if
// there are any.
void WriteLeft(Session& session, int function, const std::vector<Item>& left);
// The steps of an event that the player has claimed. `holder` is a record that keeps them for several events.
Json& TakenIn(Json& holder, std::int64_t event);
constexpr int takenBefore = 1500;
// The lasting activities, as the client's list shows them.
Json Lasting(Session& session);
// Sends all lists of activities, for a client that is online while they change.
void SendActivities(Session& session, Reply& out);

// The ranking of the players by the diamonds that they have recharged or spent: {"myRank", "myScore",
// "rankInfo"}.
Json AmountRanking(Session& session, std::int64_t event);
// The festivals with a wheel, a lottery and dice, and the one with this week's hero.
Json GamesOfChance(Session& session);
// Whether the altar brings one hero twice as often this week.
bool IsHeroWeek(const World& world);
// The prayer festivals, and which of them is on this week.
Json Prayers(Session& session);
void TellOpenPrayer(const World& world, Json& time);
// Begins new treasure hunts each week.
void BeginHunts(Session& session);
void SendHunts(Session& session, Reply& out);
// Sends the rankings of the first days.
void SendRaces(Session& session, Reply& out);
void TellHuntTimes(const World& world, Json& time);
// Adds the tasks that have come to the tavern's board by now.
void FillTavern(Session& session);

// Counts a recharge, in diamonds, for the running festivals.
void CountRecharge(Session& session, int diamonds, Reply& news);

}  // namespace lordward::server
