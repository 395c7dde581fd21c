#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// The same battle for all players of a room. Each of them reports its end, whatever has become of the room by
// then, and is paid.
void SendTeamBattle(World& world, Json& room, const Json& battle, Reply& out);
void BeginTeamBattle(World& world, Json& room, Reply& out);
// For opponents, whom they fight then.
void BeginSearch(World& world, Json& room, Reply& out);
void EndSearch(World& world, Json& room, Reply& out);

}  // namespace lordward::server
