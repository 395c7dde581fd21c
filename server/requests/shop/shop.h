#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Begins a new day for the altar, with free draws.
Json EndSummonDay(Session& session);
// Begins a new day for payments: the cards bring their gifts again, and recharge events may open another one.
Json EndPaymentDay(Session& session);
// Puts new goods into all stores whose time has come.
void DealStores(Session& session);
// Once a day the trader comes for a while, but not before the hour `earliest`.
void MeetTrader(Session& session, int earliest, Reply& out);
// Begins a new day for the daily packs, which can be bought again.
void EndPrivilegeDay(Json& player);
// Tells the client of paid orders, again and again until it has heard of them.
void RemindOfPayments(const Json& player, Reply& out);

}  // namespace lordward::server
