#pragma once

#include "server/people.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The player as every list shows him, with the keys that other people have there.
Json DescribePlayer(const Session& session);

// Somebody else, with the guild that he is in now: he may have joined or left the player's.
Json DescribeOther(const Session& session, const Person& person);

}  // namespace lordward::server
