/*
 * Makes a command out of a code, its fields and two callbacks, and hands it to the socket manager.
 * Both ways of asking build it with Command and differ only in the mask.
 */
#include "net/ask.h"

#include "net/net_receive_manager.h"
#include "net/socket_io_manager.h"

namespace lordward {
namespace {

using NetDelegate = SystemDelegate::NetDelegate;

SocketIOCommand Command(int code, const RequestFields& fields, NetDelegate success, NetDelegate fail) {
    SocketIOCommand command(code, std::move(success), std::move(fail));
    for (const auto& [key, value] : fields.object.GetDictionary()) command.AddField(key.GetString(), value);
    return command;
}

}  // namespace

void Ask(int code, const RequestFields& fields, NetDelegate success, NetDelegate fail) {
    SocketIOManager::Instance().Send(Command(code, fields, std::move(success), std::move(fail)));
}

void AskWithMask(int code, const RequestFields& fields, NetDelegate success, NetDelegate fail) {
    SocketIOCommand command = Command(code, fields, std::move(success), std::move(fail));
    // Has to be set before Send, which takes the command away.
    command.SetBlockAndMask();
    SocketIOManager::Instance().Send(std::move(command));
}

JsonValue GameUtil::GetServerJsonToData(const JsonValue& reply, int command) {
    // Two steps: first the entry of this command is picked from the reply, then its "data".
    return NetReceiveManager::ExtractCommand(command, reply).Get("data");
}

}  // namespace lordward
