/*
 * Turns a command into a network call and puts it on one of two queues, depending on whether the
 * command blocks. Send bakes the message and passes it to SendWithoutBake, which picks the address
 * and submits the call with a handler that holds the command. Replies are handed out in OnFrame,
 * so they wait for the next frame.
 */
#include "net/socket_pinpon_manager.h"

#include "net/hooks.h"
#include "net/simple_callable_handler.h"
#include "net/socket_pinpon_command.h"

namespace lordward {

REGISTER_COMPONENT(SocketPinponManager);

void SocketPinponManager::Send(SocketPinponCommand command) {
    // The command is shared from here on, so its baked text can go out again through
    // SendWithoutBake without a second BakeEnvelope.
    const auto sent = std::make_shared<SocketPinponCommand>(std::move(command));
    sent->message_ = sent->BakeEnvelope(sent->isAddChannel_, false);
    SendWithoutBake(sent);
}

void SocketPinponManager::SendWithoutBake(const std::shared_ptr<SocketPinponCommand>& command) {
    // Host and port are chosen as a pair: a port set without a host is ignored.
    const bool hasHost = !command->host_.empty();
    const auto call = std::make_shared<NetCallable>(NetRequest{.ip = hasHost ? command->host_ : ipAddress_,
                                                               .port = hasHost ? command->port_ : port_,
                                                               .code = command->GetCode(),
                                                               .body = command->message_,
                                                               .timeOuts = timeOuts});
    ExecutionManager& executor = command->IsBlock() ? blocking_ : async_;
    executor.SubmitAndManage(call, std::make_shared<SimpleCallableHandler>(command));
    if (command->IsBlockAndMask()) netHooks.addWaitMask();
}

void SocketPinponManager::SetIPAddress(const std::string& ip, int port) {
    ipAddress_ = ip;
    port_ = port;
}

void SocketPinponManager::Clear() {
    blocking_.Clear();
    async_.Clear();
}

void SocketPinponManager::OnFrame() {
    blocking_.DeliverResults();
    async_.DeliverResults();
}

}  // namespace lordward
