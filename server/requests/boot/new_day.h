#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Ends the day of all challenges: pays their rewards and resets them. Returns the changes of the player's
// data for his client.
Json EndChallengeDay(Session& session);

}  // namespace lordward::server
