#pragma once

#include "server/json.h"

namespace lordward::server {

// The heroes that serve a new lord, as the login sends them.
Json StartingHeroes();

}  // namespace lordward::server
