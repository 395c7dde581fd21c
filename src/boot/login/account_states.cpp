/*
 * Implements the account steps of the login, one state each, where OnEnter either moves the login
 * manager on or waits for an event. AccountLogin and AccountLoginFinish send the player round
 * until the platform reports a login; then Idle waits for the start button. That button leads to
 * VornLogin, which makes sure of a login id, and VornLoginFinish goes on to SyncConfig. The
 * session carries the account between the states.
 */
#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/enter_game_ctrl.h"
#include "boot/login/login_manager.h"
#include "boot/login/login_states.h"
#include "boot/login/requests.h"
#include "foundation/qz_debug.h"
#include "net/codes/login.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "publishing/mobile_sdk.h"
#include "publishing/overseas_mgr.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"

namespace lordward {
namespace {

void GoTo(LoginState state) { LoginManager::GetInstance()->UpdateState(state); }

}  // namespace

void InitStateAction::OnEnter() {
    QZDebug::Log("[State] Init");
    GoTo(LoginState::VersionCheck);
}

void AccountLoginStateAction::OnEnter() {
    QZDebug::Log("[Vorn][State] AccountLogin");
    // Hides the notice about a failed connection, which an earlier attempt may have left on the
    // screen.
    if (EnterGameCtrl* screen = EnterGameCtrl::Instance()) screen->OnInitNetDataFinishi(true);
    StatManager::GetInstance().OnNetStat(DotNetType::AccountLoginStateAction);
    VornAccountManager& accounts = VornAccountManager::GetInstance();
    // The return matters: without it the login would still be opened after the state has changed.
    if (accounts.IsLogined()) return GoTo(LoginState::AccountLoginFinish);
    StatManager::GetInstance().OnNetStat(DotNetType::BeforeLogin);
    // No new state is set here. Whatever verifies the player has to move on to AccountLoginFinish,
    // as TolvarAccount::OnLogin does.
    accounts.Login();
}

void AccountLoginFinishStateAction::OnEnter() {
    QZDebug::Log("[Vorn][State] AccountLoginFinish");
    // A login panel that is closed without a login also leads here, hence the second test.
    if (!VornAccountManager::GetInstance().IsLogined()) return GoTo(LoginState::AccountLogin);
    MobileSDK::InvokeSDKMethod(SdkType::SDKLoginFinish, SessionManager::GetInstance().GetLoginId());
    LoginManager& login = *LoginManager::GetInstance();
    login.ShowLoginAgain(false);
    login.RefreshPlayerName();
    login.UpdateState(LoginState::Idle);
}

void IdleStateAction::OnEnter() {
    QZDebug::Log("[Vorn][State] Idle");
    LoginManager::GetInstance()->ResetDownState();
    // When started by the game hall, the client logs in without the start button the first time.
    SessionManager& session = SessionManager::GetInstance();
    // A true flag means that the automatic start has already happened. It is set and saved before
    // OnEnterGame, so a start that fails isn't repeated automatically.
    if (!GamePlatform::IsHalvekQQGame() || session.GetIsFirstLaunch()) return;
    session.SetIsFirstLaunch(true);
    session.Save();
    EnterGameCtrl::Instance()->OnEnterGame();
}

void VornLoginStateAction::OnEnter() {
    QZDebug::Log("[Vorn][State] VornLogin");
    const SessionManager& session = SessionManager::GetInstance();
    // The publisher's own accounts were already verified by their login panel.
    if (session.GetAccountType() == SdkType::Tolvar && session.HasLoginId()) {
        return GoTo(LoginState::VornLoginFinish);
    }
    // A refusal returns to Idle, where the player can press start again.
    SocketPinponCommand command =
        LoginCommand(this, NetProtocol::ON_THIRD_LOGIN, Bind<&VornLoginStateAction::OnSuccess>(this),
                     [] { GoTo(LoginState::Idle); });
    command.AddField("account", session.GetThirdId())
        .AddField("accountType", session.GetAccountType())
        .AddField("channelVersion", GamePlatform::GetInstance().GetChannelName());
    SendToBalancer(std::move(command));
}

void VornLoginStateAction::OnSuccess(const JsonValue& reply) {
    StatManager::GetInstance().OnNetStat(DotNetType::ChangeServerIdSuccess);
    SessionManager& session = SessionManager::GetInstance();
    const std::string uid = reply.Get("uid").GetString();
    // Without a uid nothing is stored, and the session keeps its earlier account.
    if (uid.empty()) return GoTo(LoginState::Idle);
    session.SetLoginId(uid);
    session.SetAccountName(uid);
    session.SetUserAccount(reply);
    OverseasMgr::Instance().SetBindStat();
    session.SetLastAreaId(session.GetCurrentServerId());
    session.Save();
    LoginManager& login = *LoginManager::GetInstance();
    login.ShowLoginAgain(false);
    login.UpdateState(LoginState::VornLoginFinish);
}

void VornLoginFinishStateAction::OnEnter() {
    QZDebug::Log("[Vorn][State] VornLoginFinish");
    const bool hasLoginId = SessionManager::GetInstance().HasLoginId();
    // An account that still has no id goes back to VornLogin, so SyncConfig isn't entered without
    // one.
    GoTo(hasLoginId ? LoginState::SyncConfig : LoginState::VornLogin);
}

}  // namespace lordward
