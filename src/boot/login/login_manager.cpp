/*
 * Runs the login as a table of state objects. UpdateState notes the new state and enters its
 * action at once; the start, a lost connection and callers from outside all move the login through
 * it. OnCreate makes the instance reachable and hides the controls that aren't needed yet, and
 * OnStart fills the table before it enters the first state. The other methods only bring the
 * screen in line with the session.
 */
#include "boot/login/login_manager.h"

#include "boot/login/enter_game_ctrl.h"
#include "boot/login/login_states.h"
#include "config/language_tool.h"
#include "foundation/qz_debug.h"
#include "foundation/utf16.h"
#include "net/session_manager.h"
#include "net/socket_io_manager.h"
#include "publishing/game_platform.h"
#include "publishing/sdk_type.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(LoginManager);

void LoginManager::OnCreate() {
    if (instance_) QZDebug::LogError("Constructor twice!!!");
    instance_ = this;
    SetDownObjActive(false);
    ShowLoginAgain(false);
    BindClick(againLoginBtn, Bind<&LoginManager::OnAgainLogin>(this));
}

void LoginManager::OnStart() {
    stateActions[LoginState::Init] = std::make_unique<InitStateAction>();
    stateActions[LoginState::VersionCheck] = std::make_unique<VersionCheckStateAction>();
    stateActions[LoginState::ServerMaintain] = std::make_unique<ServerMaintainStateAction>();
    stateActions[LoginState::LoadServer] = std::make_unique<LoadServerStateAction>();
    stateActions[LoginState::AccountLogin] = std::make_unique<AccountLoginStateAction>();
    stateActions[LoginState::AccountLoginFinish] = std::make_unique<AccountLoginFinishStateAction>();
    stateActions[LoginState::Idle] = std::make_unique<IdleStateAction>();
    stateActions[LoginState::VornLogin] = std::make_unique<VornLoginStateAction>();
    stateActions[LoginState::VornLoginFinish] = std::make_unique<VornLoginFinishStateAction>();
    stateActions[LoginState::SyncConfig] = std::make_unique<SyncConfigStateAction>();
    stateActions[LoginState::PlayerLogin] = std::make_unique<PlayerLoginStateAction>();
    stateActions[LoginState::LoadPlayerData] = std::make_unique<LoadPlayerDataStateAction>();
    SocketIOManager::Instance().giveUp = Bind<&LoginManager::OnConnectionLost>(this);
    // Init may move on while it is being entered, so the whole table has to be filled by now: at()
    // in UpdateState throws for a state that has no action.
    UpdateState(LoginState::Init);
}

void LoginManager::UpdateState(LoginState state) {
    // Set before OnEnter, which may call UpdateState itself. The other way round, the outer call
    // would overwrite the newer state once the inner one had returned.
    currentState = state;
    stateActions.at(state)->OnEnter();
}

void LoginManager::SetDownObjActive(bool active) { downObj->SetActive(active); }

void LoginManager::ShowLoginAgain(bool isShown) { againLoginBtn->SetActive(isShown); }

void LoginManager::ResetDownState() {
    if (EnterGameCtrl* screen = EnterGameCtrl::Instance()) screen->ResetEnterGameButton();
}

void LoginManager::RefreshPlayerName() {
    const SessionManager& session = SessionManager::GetInstance();
    const bool isGuest = session.GetAccountType() == SdkType::QuickGame;
    const std::string name =
        isGuest ? LanguageTool::GetText("dialog_button_quick_game") : session.GetLoginName();
    // The limit counts UTF-16 units, not bytes: a name of 20 "é" takes 40 bytes in UTF-8 but 20
    // units, and keeps its first 18.
    playerNameTrans->SetText(ToUtf8(ToUtf16(name).substr(0, LOGIN_NAME_LENGTH)));
}

void LoginManager::RefreshServerName() {
    const std::string name = SessionManager::GetInstance().GetCurrentServerName();
    QZDebug::Log("RefreshServerName " + name);
    serverNameTrans->SetText(name);
}

// After a logout the last connection may still be open: its loss doesn't matter to a player who is choosing
// an account.
void LoginManager::OnConnectionLost() {
    if (currentState != LoginState::PlayerLogin && currentState != LoginState::LoadPlayerData) return;
    // Windows opened on the way into the game would otherwise stay open over the login screen to
    // which the player returns.
    if (UIManager::HasInstance()) UIManager::GetInstance().CloseAllUI();
    UpdateState(LoginState::Idle);
}

void LoginManager::OnAgainLogin() {
    QZDebug::Log("[LoginManager] OnAgainLogin");
    GamePlatform::GetInstance().Login();
}

}  // namespace lordward
