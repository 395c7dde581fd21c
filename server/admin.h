#pragma once

#include <string>

#include "server/game_server.h"

namespace lordward::server {

// Does what one line of text asks for, such as "misbehave 20002 delay=500 copies=2" or
// "push 50002 {"name":"Ada"}". Returns what to tell the one who typed it; "help" lists all lines.
std::string RunAdminLine(GameServer& server, const std::string& line);

}  // namespace lordward::server
