/*
 * Addresses a command to the platform's host and port, and takes the GID off unless the request
 * concerns a player.
 */
#include "net/balancer.h"

#include "net/platform_meta_data.h"
#include "net/socket_pinpon_manager.h"

namespace lordward {

void SendToBalancer(SocketPinponCommand command, bool withPlayer) {
    command.SetHost(PlatformMetaData::Instance().Host());
    command.SetPort(PlatformMetaData::Instance().Port());
    if (!withPlayer) command.UnAddGID();
    SocketPinponManager::Instance().Send(std::move(command));
}

}  // namespace lordward
