#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Send the player the news about the red bags, and about the wild boss that he fights.
void TellRedBags(Session& session, Reply& out);
void TellWildBosses(Session& session, Reply& out);
// Resets the player's part in the hunt for wild bosses, as if he had never fought one.
void ResetWildBoss(Session& session, Reply& out);

}  // namespace lordward::server
