#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// The player as every list shows him, with the keys that other people have there.
Json DescribePlayer(const Session& session);

}  // namespace lordward::server
