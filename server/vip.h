#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// The VIP level that the player's score has reached.
int VipLevel(const Session& session);

// The score at which a VIP level begins.
int VipScore(const World& world, int level);

// The value of a privilege at the player's VIP level. The type is that of the table.
int VipPrivilege(const Session& session, int type);

// The changes that a player's login on a new day brings: VIP score, and more of it for each day in a row. To
// be called before his new day begins.
Json CountLogin(const Session& session);

}  // namespace lordward::server
