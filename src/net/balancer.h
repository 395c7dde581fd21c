#pragma once

#include "net/socket_pinpon_command.h"

namespace lordward {

// Sends a request to the platform's own server, which knows accounts and game servers. Most of these requests
// are about no player.
void SendToBalancer(SocketPinponCommand command, bool withPlayer = false);

}  // namespace lordward
