#pragma once

#include <string>

#include "server/game_server.h"

namespace lordward::server {

// Runs a command typed as one line of text, such as "misbehave 20002 delay=500 copies=2" or
// "push 50002 {"name":"Ada"}". Returns the text to print; "help" lists all commands.
std::string RunAdminLine(GameServer& server, const std::string& line);

}  // namespace lordward::server
