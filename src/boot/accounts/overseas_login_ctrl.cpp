/*
 * Logs a player in as a guest, or with the network account that the guest is bound to. A click
 * leads through QuickPlayerBuilder to a query to the balancer, and OnChecked decides by the reply.
 * A plain guest is logged in and goes on at once; a bound one first sees the info panel, whose
 * buttons go on. Both ways end in GoOn.
 */
#include "boot/accounts/overseas_login_ctrl.h"

#include "boot/accounts/quick_player_builder.h"
#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/login_manager.h"
#include "boot/login/requests.h"
#include "config/language_tool.h"
#include "foundation/qz_debug.h"
#include "net/codes/login.h"
#include "net/session_manager.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"

namespace lordward {

REGISTER_COMPONENT(OverseasLoginCtrl);
REGISTER_COMPONENT(OverseasLoginInfoCtrl);

namespace {

// The session is saved even when there is no LoginManager left to show the new state.
void GoOn() {
    SessionManager::GetInstance().Save();
    LoginManager* login = LoginManager::GetInstance();
    if (!login) return;
    login->RefreshPlayerName();
    login->UpdateState(LoginState::AccountLoginFinish);
}

}  // namespace

void OverseasLoginCtrl::OnCreate() {
    KitLoginPanel::OnCreate();
    BindClick(guestBtn, [this] { QuickPlayerBuilder::Begin(Bind<&OverseasLoginCtrl::OnGuest>(this)); });
}

// The guest account of this device may have been bound to a network's account long ago.
void OverseasLoginCtrl::OnGuest() {
    const std::string guest = QuickPlayerBuilder().GetID();
    SocketPinponCommand command(NetProtocol::ON_CHECK_IS_BINDED,
                                Bind(this, [=, this](const JsonValue& reply) { OnChecked(guest, reply); }));
    command.AddField("account", guest).AddField("accountType", SdkType::QuickGame);
    SendToBalancer(std::move(command));
}

void OverseasLoginCtrl::OnChecked(const std::string& guest, const JsonValue& reply) {
    // The reply comes later, when the panel may already be closed; then it is dropped.
    if (IsClosed()) return;
    End();
    MobileSDK::InitSDK(SdkType::QuickGame);
    std::string bound;
    int boundType = 0;
    for (const JsonValue& account : reply.Get("accounts").GetElements()) {
        const int type = account.Get("accountType").GetInt();
        QZDebug::Log("bound account of kind " + std::to_string(type));
        // Entries without a kind, of the guest kind or with an empty name don't count as bound. If
        // several others remain, the last one wins.
        if (type == 0 || type == SdkType::QuickGame || account.Get("account").GetString().empty()) continue;
        boundType = type;
        bound = account.Get("account").GetString();
    }
    if (boundType != 0) return OverseasLoginInfoCtrl::Create(bound, boundType);
    VornAccountManager::GetInstance().PostLogin(guest, guest, SdkType::QuickGame);
    GoOn();
}

void OverseasLoginInfoCtrl::Create(const std::string& account, int bindType) {
    auto* panel = UIComponent::Create<OverseasLoginInfoCtrl>("OverseasLoginInfoPanel");
    // Any kind other than Google gets the Facebook text.
    panel->infoLab->SetText(LanguageTool::GetText(bindType == SdkType::Google
                                                      ? "you_had_binded_google_account"
                                                      : "you_had_binded_fb_account") +
                            "\n" + LanguageTool::GetText("will_auto_login_for_you"));
    // The login is posted as the panel opens, without waiting for a click.
    VornAccountManager::GetInstance().PostLogin(account, account, bindType);
    SessionManager::GetInstance().Save();
}

void OverseasLoginInfoCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(sureBtn, Bind<&OverseasLoginInfoCtrl::OnSure>(this));
    // Closing does the same as confirming, because the login has already been posted and can't be
    // declined here.
    BindClick(closeBtn, Bind<&OverseasLoginInfoCtrl::OnSure>(this));
}

void OverseasLoginInfoCtrl::OnSure() {
    // A second click on either button finds the panel closed and doesn't go on twice.
    if (IsClosed()) return;
    End();
    StatManager::GetInstance().OnNetStat(DotNetType::AfterLogin);
    GoOn();
}

}  // namespace lordward
