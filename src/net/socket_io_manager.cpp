/*
 * Ties the requests of the game to one client connection and its thread. Send registers a command
 * and gives its text to the client; the client's events come back on the connection's thread and
 * are queued for the main thread, where Deliver takes the command out again, lets the pushes be
 * handled and then answers it. registrations_ is used from both threads. Each connection has its
 * own isOpen_ flag, which Close turns off, so that actions still queued, and dialogs still open,
 * do nothing afterwards. UpdateMask works out the wait mask from this state.
 */
#include "net/socket_io_manager.h"

#include <utility>

#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "engine/ui/touch.h"
#include "foundation/loom.h"
#include "net/codes/login.h"
#include "net/hooks.h"
#include "net/io_thread.h"
#include "net/net_heart_beat_manager.h"
#include "net/net_receive_manager.h"
#include "net/net_status.h"
#include "net/net_status_handler.h"
#include "net/spending.h"

namespace lordward {

REGISTER_COMPONENT(SocketIOManager);

// Defined here because the header only declares IoThread, and destroying the unique_ptr needs the
// whole type.
SocketIOManager::SocketIOManager() = default;
SocketIOManager::~SocketIOManager() = default;

void SocketIOManager::OnCreate() {
    LastingComponent::OnCreate();
    // HasInstance comes first because the hook isn't taken back when the component goes.
    Touch::isHeld = [] { return HasInstance() && Instance().hasMask_; };
}

bool SocketIOManager::ArePricesOld() const {
    return registrations_.IsSpending() || registrations_.Awaits(NetProtocol::ON_TIME_RESET);
}

void SocketIOManager::Connect(const std::string& host, int port) {
    // The old flag must be off before a new one replaces it, or late actions of the old connection
    // would act on the new one.
    Close();
    isLeft_ = false;
    isClosedForGood_ = false;
    if (!thread_) thread_ = std::make_unique<IoThread>();
    isOpen_ = std::make_shared<bool>(true);
    tcpClient_ = std::make_unique<SocketIOClient>(*thread_, host, port, Events(), settings);
    tcpClient_->Connect();
}

void SocketIOManager::Send(SocketIOCommand command) {
    if (!tcpClient_) {
        QZDebug::Log("[SocketIOManager] No connection for request " + std::to_string(command.GetCode()));
        return Refuse(command);
    }
    const bool isSpending = IsSpending(command.GetCode());
    if (isSpending && ArePricesOld()) {
        // The tap may have closed the dialog that asked.
        if (PendingClick::Current()) netHooks.showTip(LanguageTool::GetText("one_thing_at_a_time"));
        return FailSoon(command);
    }
    OutgoingMessage message{
        .text = command.BakeMessage(), .opId = command.OpId(), .isBlock = command.IsBlock()};
    // Registered before it is sent: the reply may arrive on the other thread at once, and IsKnown
    // would say no and make it a push.
    registrations_.AddCallBack(command);
    tcpClient_->Send(std::move(message));
    if (command.IsBlockAndMask()) return UpdateMask();
    if (!isSpending) return;
    constexpr float patience = 0.5f;
    // Restarts the half second, so that one check is left waiting. If the answer has come by then,
    // the check finds nothing to show.
    CancelCall(Bind<&SocketIOManager::UpdateMask>(this));
    CallLater(Bind<&SocketIOManager::UpdateMask>(this), patience);
}

void SocketIOManager::Leave() {
    registrations_.Clear();
    UpdateMask();
    isLeft_ = true;
    isClosedForGood_ = false;
}

void SocketIOManager::UpdateMask() {
    // The mask would hold taps on the question as well, so it hides while the player is asked.
    const bool isShown = !isAsking_ && (registrations_.IsSpending() || registrations_.IsMasked());
    if (std::exchange(hasMask_, isShown) == isShown) return;
    isShown ? netHooks.addWaitMask() : netHooks.removeWaitMask();
}

void SocketIOManager::DispatchHeartbeatMessage() {
    if (tcpClient_) tcpClient_->StartHeartbeat();
    NetHeartBeatManager::Instance().KeepHeartBeat();
}

void SocketIOManager::Close() {
    if (NetHeartBeatManager::HasInstance()) NetHeartBeatManager::Instance().StopHeartBeat();
    if (!tcpClient_) return;
    *isOpen_ = false;
    tcpClient_.reset();
    registrations_.Clear();
    isAsking_ = false;
    UpdateMask();
}

void SocketIOManager::CloseForGood() {
    // Taken out before Close, which clears the registrations without a callback.
    const auto waiting = registrations_.Clear();
    Close();
    isClosedForGood_ = true;
    toldOn_ = PendingClick::Current();  // by the code that has handed on the status
    for (const auto& [opId, command] : waiting) Refuse(command);
}

// Runs later, so that no callback is called while its sender is still inside Send; the owner may
// be gone by then, hence the check.
void SocketIOManager::FailSoon(const SocketIOCommand& command) {
    Loom::QueueOnMainThread([command] {
        if (!command.IsInvalid()) command.Fail(nullptr);
    });
}

void SocketIOManager::Refuse(const SocketIOCommand& command) {
    if (!isClosedForGood_) return;
    FailSoon(command);
    // The player is told once for each tap, however many requests the tap sends.
    const auto click = PendingClick::Current();
    // Without a tap the request just fails. An expired toldOn_ gives null, which never equals the
    // current click.
    if (!click || toldOn_.lock() == click) return;
    toldOn_ = click;
    constexpr int forcesLogin = -4;
    NetStatusHandler::Response(forcesLogin);
}

// The functions that the connection's thread calls. They touch nothing of the game but the player's online
// time.
SocketIOEvents SocketIOManager::Events() {
    const auto queue = [isOpen = isOpen_](auto action) {
        Loom::QueueOnMainThread([isOpen, action = std::move(action)] {
            if (*isOpen) action();
        });
    };
    return {.onMessage =
                [this, queue](IncomingMessage message) {
                    if (message.kind == IncomingMessage::Kind::Time)
                        netHooks.setOnlineTime(message.onlineTime);
                    if (message.kind != IncomingMessage::Kind::Json) return;
                    // Asked now and not in Deliver: a Leave or a first copy may remove the command
                    // in between, and the reply would then pass for a push.
                    const bool isReply = registrations_.IsKnown(message.opId);
                    queue([this, message = std::move(message), isReply] { Deliver(message, isReply); });
                },
            .onReopened =
                [this, queue] {
                    // Heartbeats that have waited for this connection may be answered before the next frame.
                    queue([forgotten = registrations_.TakeUnrepeated()] {
                        // The heartbeat tells the server whose connection this is, so that it can push again.
                        NetHeartBeatManager::Instance().SendHeartBeatIfKept();
                    });
                },
            .onGiveUp = [this, queue] { queue([this] { AskToReconnect(); }); }};
}

// A reply that no command waits for any more came twice, or too late; a message that is no reply is a push.
void SocketIOManager::Deliver(const IncomingMessage& message, bool isReply) {
    const auto command = registrations_.Take(message.opId);
    if (isReply && !command) return;
    if (hasMask_) UpdateMask();
    const auto hearPushes = [&] {
        Guard("message", [&] {
            NetReceiveManager::Instance().HandleNormalCommand(message.json,
                                                              !command || command->GetDoGlobalHandle());
        });
    };
    command ? command->GoOn(hearPushes) : hearPushes();
    if (command) command->Response(message.json);
    NetReceiveManager::Instance().onData();
}

void SocketIOManager::AskToReconnect() {
    if (isLeft_) return Close();
    isAsking_ = true;
    UpdateMask();
    // A dialog whose two callbacks are the same has only one button.
    const SystemDelegate::VoidDelegate reconnect = [this, isOpen = isOpen_] {
        // The dialog can outlive its connection; its answer must not touch a later one.
        if (!*isOpen) return;
        isAsking_ = false;
        tcpClient_->Connect();
        UpdateMask();
    };
    const SystemDelegate::VoidDelegate close = [this, isOpen = isOpen_] {
        if (!*isOpen) return;
        Close();
        giveUp();
    };
    netHooks.showConfirm(reconnect, giveUp ? close : reconnect,
                         LanguageTool::GetText(ErrorStatus::ON_TIMEOUT));
}

}  // namespace lordward
