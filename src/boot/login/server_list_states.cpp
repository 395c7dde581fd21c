/*
 * Fetches the server list and picks the server that the login starts with. A server from the
 * answer leads on to the account login; an empty list or a failed request leads to the maintenance
 * message, and closing that offers a retry on the title screen. A player who has given up waiting
 * gets the retry without a message.
 */
#include "boot/login/enter_game_ctrl.h"
#include "boot/login/login_manager.h"
#include "boot/login/login_states.h"
#include "boot/login/requests.h"
#include "engine/app/device.h"
#include "foundation/qz_debug.h"
#include "net/codes/login.h"
#include "net/session_manager.h"
#include "publishing/stat_manager.h"
#include "ui/dialogs/basic_widget_factory.h"

namespace lordward {
namespace {

void OfferRetry() {
    // The screen may be gone by the time a dialog calls this.
    if (EnterGameCtrl* screen = EnterGameCtrl::Instance()) screen->OnInitNetDataFinishi(false);
}

}  // namespace

void LoadServerStateAction::OnEnter() {
    StatManager::GetInstance().OnNetStat(DotNetType::LoginServer);
    QZDebug::Log("[State] LoadServer");
    SocketPinponCommand command =
        LoginCommand(this, NetProtocol::ON_GET_SERVERS, Bind<&LoadServerStateAction::OnSuccess>(this),
                     Bind<&LoadServerStateAction::OnFail>(this));
    AddServerListFields(command);
    SendToBalancer(std::move(command));
}

void LoadServerStateAction::OnSuccess(const JsonValue& reply) {
    StatManager::GetInstance().OnNetStat(DotNetType::LoginServerSuccess);
    SessionManager& session = SessionManager::GetInstance();
    session.InitServersInfo(reply);
    ServerList::Server server = session.GetLastLoginServer();
    // The server of the last login comes first; the list's first server is only for players
    // without one.
    if (!server) server = session.GetFirstServer();
    LoginManager& login = *LoginManager::GetInstance();
    // An answer without servers is treated as maintenance, although the request itself succeeded.
    if (!server) return login.UpdateState(LoginState::ServerMaintain);

    // Done before the delay, so the screen can already name the server while the notices wait.
    ChooseServer(server);
    // The notices wait for a moment, so that the player sees the title first.
    const auto goOn = [&login, id = server->GetID()] {
        SessionManager::GetInstance().LoadNotice(id);
        login.UpdateState(LoginState::AccountLogin);
    };
    login.CallLater(goOn, 1);
}

void LoadServerStateAction::OnFail(const JsonValue& reply) {
    constexpr int loginAgain = -1;
    // The session is cleared before a retry can be offered, since AddServerListFields would
    // otherwise send the same login id again.
    if (reply.Get("sc").GetInt() == loginAgain) SessionManager::GetInstance().ClearSession();
    StatManager::GetInstance().OnNetStat(DotNetType::LoginServerFail);
    // A player who has given up on a silent server needs no other message.
    if (reply.IsNull()) return OfferRetry();
    LoginManager::GetInstance()->UpdateState(LoginState::ServerMaintain);
}

void ServerMaintainStateAction::OnEnter() {
    QZDebug::Log("[State] ServerMaintain");
    // The same state serves a device without a network, which gets its own text; both texts lead
    // to the retry.
    BasicWidgetFactory::CreateInfoDlg(
        Device::HasNetwork() ? "dialog_server_maintain" : "network_not_reachable", &OfferRetry);
}

}  // namespace lordward
