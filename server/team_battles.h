#pragma once

#include "server/requests/requests.h"

namespace lordward::server {

// Sends the same battle to all real players of a room. Each of them reports its end and is paid, whatever has
// become of the room by then.
void SendTeamBattle(World& world, Json& room, const Json& battle, Reply& out);
void BeginTeamBattle(World& world, Json& room, Reply& out);
// The room's team looks for opponents. Once they are found, the battle begins.
void BeginSearch(World& world, Json& room, Reply& out);
void EndSearch(World& world, Json& room, Reply& out);

}  // namespace lordward::server
