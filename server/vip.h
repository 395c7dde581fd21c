#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// The level that the player's score has reached.
int VipLevel(const Session& session);

// The score that a level begins with.
int VipScore(const World& world, int level);

// What that level gives of a privilege, by its type in the table.
int VipPrivilege(const Session& session, int type);

// What a new day brings to who plays: more for each day in a row. For a day that hasn't begun yet.
Json CountLogin(const Session& session);

}  // namespace lordward::server
