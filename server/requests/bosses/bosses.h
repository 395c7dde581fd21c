#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// What players hear of bosses that they have to do with.
void TellRedBags(Session& session, Reply& out);
void TellWildBosses(Session& session, Reply& out);
// The player has no wild boss, and has never had one.
void ResetWildBoss(Session& session, Reply& out);

}  // namespace lordward::server
