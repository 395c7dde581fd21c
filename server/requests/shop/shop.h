#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Free draws for the new day.
Json EndSummonDay(Session& session);
// The cards give again, and the recharge events may have another gift.
Json EndPaymentDay(Session& session);
// New goods in the stores whose time has come.
void DealStores(Session& session);
// The trader comes for a while once a day, from that hour on.
void MeetTrader(Session& session, int earliest, Reply& out);
// The daily packs can be bought anew.
void EndPrivilegeDay(Json& player);
// Tells of paid orders again until the client has heard of them.
void RemindOfPayments(const Json& player, Reply& out);

}  // namespace lordward::server
