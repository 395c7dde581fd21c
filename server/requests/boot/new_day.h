#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// What the challenges pay and forget when a day is over. Gives the player's data that the client knows.
Json EndChallengeDay(Session& session);

}  // namespace lordward::server
