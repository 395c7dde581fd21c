/*
 * Brings a finished request to its outcome. SuccessCallback parses the reply, and FailCallback
 * builds one with the status netError; both hand it to Response, which picks success, another try
 * or failure by the status. A reply that can't be parsed skips Response and calls giveUp_. In each
 * case FinalCallback comes last and removes the wait mask if the command had one at the start.
 */
#include "net/simple_callable_handler.h"

#include "config/language_tool.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "foundation/json_utility.h"
#include "net/hooks.h"
#include "net/net_status.h"
#include "net/net_status_handler.h"
#include "net/socket_pinpon_manager.h"

namespace lordward {
namespace {

constexpr int netError = -5000;
constexpr int tryTimesWhenNetError = 3;

// No value for a text that isn't JSON.
JsonValue Parse(const std::string& text) {
    try {
        return JsonUtility::ToObject(text);
    } catch (const std::exception& error) {
        Log::Exception(std::string("[SocketPinponCommand] ") + error.what());
        return nullptr;
    }
}

// Shows what a status means, in a dialog when the request asked for one.
void ShowStatus(int status, bool isGlobalHandled) {
    constexpr int turnToService = -9;
    if (isGlobalHandled && NetStatusHandler::Response(status)) return;
    const std::string text = NetStatusHandler::TextOf(status);
    if (isGlobalHandled && status == turnToService) {
        NetStatusHandler::ShowDialog(text);
    } else {
        netHooks.showTip(text);
    }
}

}  // namespace

// The mask flag is read through command_, because the parameter is empty after the move.
SimpleCallableHandler::SimpleCallableHandler(std::shared_ptr<SocketPinponCommand> command)
    : command_(std::move(command)), hasMask_(command_->IsBlockAndMask()) {}

void SimpleCallableHandler::SuccessCallback(const std::string& reply) {
    const JsonValue json = Parse(reply);
    if (json.IsNull()) {
        QZDebug::Log("[SocketPinponCommand] Data is null");
        command_->giveUp_();
    } else {
        Response(json);
    }
    FinalCallback();
}

void SimpleCallableHandler::FailCallback() {
    JsonValue reply;
    reply.Add(NetStatus::ON_ERROR_MSG, ErrorStatus::ON_TIMEOUT).Add(NetStatus::SC, netError);
    Response(reply);
    FinalCallback();
}

void SimpleCallableHandler::FinalCallback() {
    if (hasMask_) netHooks.removeWaitMask();
}

void SimpleCallableHandler::Response(const JsonValue& reply) {
    const int status = NetStatusHandler::StatusOf(reply);
    // An invalid command gets no callback at all, but the wait mask is still removed afterwards.
    if (command_->IsInvalid()) {
        QZDebug::Log("[SocketPinponCommand] SocketPinponCommand is invalid");
    } else if (status == netError) {
        OnNetError(reply);
    } else if (status == 0) {
        command_->Succeed(reply);
    } else {
        ShowStatus(status, command_->GetDoGlobalHandle() && command_->IsBlock());
        command_->Fail(reply);
        if (status == -11 && netHooks.isGameHall()) NetStatusHandler::ShowQuitDialog();
    }
}

void SimpleCallableHandler::OnNetError(const JsonValue& reply) {
    if (!command_->isRetried_) return command_->Fail(reply);
    // While the program quits, the request is neither sent again nor reported as failed.
    if (Loop::IsQuitting()) return;
    // The copied pointer keeps the command alive while the dialog below is open, even if this
    // handler is gone.
    const auto sendAgain = [command = command_] { SocketPinponManager::Instance().SendWithoutBake(command); };
    // Counting from 0, the first three failures send the command again without asking; the fourth
    // opens the dialog.
    if (command_->tryTimes_ < tryTimesWhenNetError) {
        QZDebug::LogCR("[SocketPinponCommand Net Error - Block]: try " + std::to_string(command_->tryTimes_));
        ++command_->tryTimes_;
        return sendAgain();
    }
    // If the player chooses to go on, the command gets three silent tries again.
    command_->tryTimes_ = 0;
    const std::string errorKey = reply.Get(NetStatus::ON_ERROR_MSG).GetString();
    netHooks.showConfirm(sendAgain, command_->giveUp_, LanguageTool::GetText(errorKey));
}

}  // namespace lordward
