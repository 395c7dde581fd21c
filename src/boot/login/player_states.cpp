/*
 * Takes the login from a chosen server into the game: the configuration is loaded, the account is
 * logged in on that server, and the player's data is fetched. Each state sends a request when it
 * is entered, and the handler of the answer moves the LoginManager on; only the first state leaves
 * that to the controller that it creates. An account without a role leaves this path for the
 * creation screen. Failures lead back to Idle. The session supplies the login id and the server
 * for the requests.
 */
#include "boot/login/enter_main_scene.h"
#include "boot/login/login_manager.h"
#include "boot/login/login_states.h"
#include "boot/login/mobile_sdk_platform_msg_handler.h"
#include "boot/login/requests.h"
#include "boot/modules/game_module_load_controller.h"
#include "boot/role/game_create_ctrl.h"
#include "foundation/json_utility.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_utility.h"
#include "net/ask.h"
#include "net/codes/login.h"
#include "net/net_cmd_manager.h"
#include "net/session_manager.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"
#include "net/socket_pinpon_manager.h"
#include "player/player_info.h"
#include "publishing/ad_report.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/mobile_sdk.h"
#include "publishing/preferences.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

// The address has to be set before the controller is created, because the controller sends its
// request through the same SocketPinponManager while it is being created. It also moves the login
// on: to PlayerLogin after a success, to Idle after a failure.
void SyncConfigStateAction::OnEnter() {
    QZDebug::Log("[Vorn][State] SyncConfig");
    const ServerList::Server server = SessionManager::GetInstance().GetCurrentServer();
    SocketPinponManager::Instance().SetIPAddress(server->GetHost(), server->GetPort());
    GameModuleLoadController::Create();
}

void PlayerLoginStateAction::OnEnter() {
    QZDebug::Log("[Vorn][State] PlayerLogin");
    SocketPinponCommand command =
        LoginCommand(this, NetProtocol::ON_LOGIN, Bind<&PlayerLoginStateAction::OnSuccess>(this),
                     Bind<&PlayerLoginStateAction::OnFail>(this));
    command.UnAddGID();
    command.AddField("accountType", GamePlatform::GetAccountType())
        .AddField("loginId", SessionManager::GetInstance().GetLoginId())
        .AddField("areaId", SessionManager::GetInstance().GetCurrentServerId())
        .AddField("isUpdateMac", 1);
    SocketPinponManager::Instance().Send(std::move(command));
    // The prices are asked for right behind the login request, and nothing here waits for them, so
    // a slow store doesn't hold up the login.
    LoadAppShopPrice();
}

// Asks the kit for the store's price of each item.
void PlayerLoginStateAction::LoadAppShopPrice() {
    // The goods are read inside the callback, so the list is the one that stands when SendRecharge
    // reports back. Two goods with the ids a and b reach the kit as the text ["a","b"].
    RechargeManager::Instance().SendRecharge([] {
        JsonValue items = JsonValue::Array();
        for (const ShopItemConfig& good : RechargeManager::Instance().Goods()) items.Add(good.iapId);
        MobileSDK::LoadAppShop(JsonUtility::ToString(items));
    });
}

void PlayerLoginStateAction::OnSuccess(const JsonValue& reply) {
    NetCmdManager::Instance().InitCmd();
    const ServerList::Server server = SessionManager::GetInstance().GetCurrentServer();
    SocketIOManager& connection = SocketIOManager::Instance();
    connection.Connect(server->GetHost(), server->GetPort());
    // The socket connection is opened before this check, so a player who still has to create a
    // role gets it too. Any value other than 1 counts as "no role yet".
    if (reply.Get("exist").GetInt() != 1) return StartCreation();

    // Stored before the state changes, so that LoadPlayerData starts with the id in place.
    PlayerInfo::Instance().GpId = reply.Get("gpId").GetString();
    LoginManager::GetInstance()->UpdateState(LoginState::LoadPlayerData);
    StatManager::GetInstance().OnNetStat(DotNetType::CreateRole);
    // The version check has only guessed the channel of a new player: without a remembered one, the guess is
    // dropped.
    GamePlatform& platform = GamePlatform::GetInstance();
    // The version check takes the channel from its reply first and from the preference second.
    // With an empty preference, a channel found here therefore comes from the reply.
    if (GamePlatform::IsGuoneiQuick() && Preferences::Get("serverChannel").empty())
        platform.serverChannel.clear();
}

// Opens the creation screen first and then reports the new player to the balancer. The report has
// no handlers, so its answer doesn't influence the login.
void PlayerLoginStateAction::StartCreation() {
    GameCreateCtrl::Create();
    const SessionManager& session = SessionManager::GetInstance();
    SocketPinponCommand command(NetProtocol::ON_THIRD_CREATE_ROLE);
    command.SetBlock(false);
    command.SetDoGlobalHandle(false);
    command.AddField("uid", session.GetLoginId()).AddField("areaId", session.GetLastAreaId());
    SendToBalancer(std::move(command));

    const GamePlatform& platform = GamePlatform::GetInstance();
    if (GamePlatform::IsGuoneiQuick() && !platform.serverChannel.empty()) {
        // From now on the channel is remembered, so OnSuccess keeps it at later logins instead of
        // dropping it as a guess.
        Preferences::Set("serverChannel", platform.serverChannel);
        IOSADWebRequest::CallBackAdType(IOSADWebRequest::Regist);
    }
}

// Ends in Idle whatever the status is; the two known codes only add a step before that.
// LoginCommand also calls this with a null reply when the player gives up waiting.
void PlayerLoginStateAction::OnFail(const JsonValue& reply) {
    constexpr int isBanned = -9, isUnknown = -4;
    const int status = QZUtility::GetStatusCode(reply);
    if (status == isBanned) WeakTipCtrl::CreateTip("account_is_ban");
    // A refused account of the publisher's own kind is forgotten, so that its panel asks for it again. Other
    // accounts are verified at each start anyway.
    SessionManager& session = SessionManager::GetInstance();
    if (status == isUnknown && session.GetAccountType() == SdkType::Tolvar) {
        session.ClearSession();
        // Saving has to follow the clearing, so that the session is stored without the refused
        // account.
        session.Save();
    }
    LoginManager::GetInstance()->UpdateState(LoginState::Idle);
}

void LoadPlayerDataStateAction::OnEnter() {
    QZDebug::Log("[State] LoadPlayerData");
    JsonValue fields;
    fields.Add("areaId", SessionManager::GetInstance().GetCurrentServerId()).Add("isUpdateMac", 1);
    // Adds to the same fields object, so it has to come before the request is sent.
    QQGameMgr::Instance().AddAccount(fields);
    AskWithMask(NetProtocol::GET_USER_INFO, fields, Bind<&LoadPlayerDataStateAction::OnSuccess>(this),
                Bind(this, [] { LoginManager::GetInstance()->UpdateState(LoginState::Idle); }));
}

void LoadPlayerDataStateAction::OnSuccess(const JsonValue& reply) {
    // A reply that can't be used to enter the scene ends here, before receipts are sent or the
    // load is reported.
    if (!EnterMainScene(reply)) return LoginManager::GetInstance()->UpdateState(LoginState::Idle);
    MobileSDKPlatformMsgHandler::Instance().SendOpenReceipts();
    const SessionManager& session = SessionManager::GetInstance();
    SocketPinponCommand command(NetProtocol::ON_UPDATE_LOAD_SERVER_TIME);
    command.SetBlock(false);
    command.AddField("loginId", session.GetLoginId()).AddField("areaId", session.GetLastAreaId());
    SendToBalancer(std::move(command));
}

}  // namespace lordward
