/*
 * Hands each pushed entry of a server message to the handlers registered under the entry's code,
 * then turns the message's status into something the player sees. One dictionary from code to
 * handlers is shared by registering, removing and dispatching. A status goes first to the dialog
 * table of NetStatusHandler; one without a dialog there ends as a logout dialog, a quit dialog or
 * a tip.
 */
#include "net/net_receive_manager.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "net/hooks.h"
#include "net/net_status.h"
#include "net/net_status_handler.h"
#include "net/socket_io_manager.h"

namespace lordward {

template class ISingletonManager<NetReceiveManager>;

namespace {

// With these statuses the server ends the login.
bool IsTerminal(int status) { return status == -3 || status == -4 || status == -5; }

bool LogsOut(int status) { return status >= 8000 && status <= 8003; }

}  // namespace

void NetReceiveManager::AddHandler(int cmd, SystemDelegate::NetDelegate handler) {
    auto& handlers = netDict_[cmd];
    // Handlers that test empty are dropped here, so the list doesn't grow with them. An equal one
    // goes too: registering it again moves it to the end instead of having it called twice.
    std::erase_if(handlers, [&](const auto& older) { return !older || older == handler; });
    handlers.push_back(std::move(handler));
}

void NetReceiveManager::RemoveHandler(int cmd, const SystemDelegate::NetDelegate& handler) {
    std::erase(netDict_[cmd], handler);
}

void NetReceiveManager::HandleNormalCommand(const JsonValue& json, bool isGlobalHandler) {
    for (const JsonValue& entry : json.Get(NetStatus::NOTIFY_LIST).GetElements()) {
        // The outer guard covers the reading of one entry, the inner one a single handler: when
        // the second of three handlers throws, the third and the next entries still get their
        // turn.
        Guard("push", [&] {
            const auto found = netDict_.find(entry.Get(NetStatus::RES_CMD).GetInt());
            if (found == netDict_.end()) return;
            // Handlers may add and remove others.
            for (const auto& handler : std::vector(found->second)) Guard("push", [&] { handler(entry); });
        });
    }
    if (isGlobalHandler) HandleStatus(NetStatusHandler::StatusOf(json), json.Get(NetStatus::ER).GetString());
}

void NetReceiveManager::HandleStatus(int status, const std::string& errorText) {
    constexpr int nothingToShow = 3300;
    if (status == 0 || status == nothingToShow) return;
    // This has to come before Response, which has a dialog for -3, -4 and -5 and so makes the
    // function return.
    if (IsTerminal(status) && SocketIOManager::HasInstance()) SocketIOManager::Instance().CloseForGood();
    if (NetStatusHandler::Response(status)) return;

    const std::string text = NetStatusHandler::TextOf(status);
    if (LogsOut(status)) {
        NetStatusHandler::ShowDialog(text, NetStatusHandler::Logout, NetStatusHandler::Logout);
    } else if (status == -11 && netHooks.isGameHall()) {
        NetStatusHandler::ShowQuitDialog();
    } else if (status == -12 && netHooks.isPc()) {
        netHooks.showTip(errorText);
    } else if (status == -9) {
        // The text names the address that players write to for help.
        netHooks.showTip(
            LanguageTool::GetText("server_error_message_-9", GlobalConfig::Instance().ordinaryQq));
    } else {
        netHooks.showTip(text);
    }
}

JsonValue NetReceiveManager::ExtractCommand(int resCommand, const JsonValue& json) {
    for (const JsonValue& entry : json.Get(NetStatus::NOTIFY_LIST).GetElements()) {
        if (entry.Get(NetStatus::RES_CMD).GetInt() == resCommand) return entry;
    }
    return nullptr;
}

std::string NetReceiveManager::GetIpAddress(const std::string& host) {
    boost::asio::io_context io;
    boost::system::error_code error;
    // With an error code passed in, a failed lookup gives an empty result instead of an exception,
    // and the function returns an empty text.
    const auto found = boost::asio::ip::tcp::resolver(io).resolve(host, "", error);
    return found.empty() ? "" : found.begin()->endpoint().address().to_string();
}

}  // namespace lordward
