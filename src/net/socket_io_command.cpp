/*
 * Fires the reply as an event first, even when the command is no longer valid; a valid command
 * then goes on to Succeed for status 0 and to Fail otherwise.
 */
#include "net/socket_io_command.h"

#include "engine/core/guard.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/net_status_handler.h"

namespace lordward {

void SocketIOCommand::Response(const JsonValue& reply) const {
    Guard("RESPONSE_EVENT", [&] {
        QZMsgDispatcher::FireMsg(SceneEvent::RESPONSE_EVENT, {GetCode(), reply});
    });
    if (IsInvalid()) {
        QZDebug::Log("[SocketIOCommand] SocketIOCommand is invalid");
        return;
    }
    NetStatusHandler::StatusOf(reply) == 0 ? Succeed(reply) : Fail(reply);
}

}  // namespace lordward
