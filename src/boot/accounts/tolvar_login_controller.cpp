/*
 * Offers three ways on from the login panel: play as a guest, log in with a name and password, or
 * open the sign-up panel. The guest and login paths both fill the session, close the panel and
 * move the login manager to AccountLoginFinish. A typed login is checked here and then by the
 * server, so the session changes only when a good reply arrives. Closing the panel leads to the
 * same state but leaves the session alone.
 */
#include "boot/accounts/tolvar_login_controller.h"

#include "boot/accounts/quick_player_builder.h"
#include "boot/accounts/tolvar_account.h"
#include "boot/accounts/tolvar_sign_up_controller.h"
#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/login_manager.h"
#include "boot/login/requests.h"
#include "foundation/player_text.h"
#include "foundation/qz_debug.h"
#include "net/codes/login.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "publishing/sdk_type.h"

namespace lordward {

REGISTER_COMPONENT(TolvarLoginController);

TolvarLoginController* TolvarLoginController::Create() {
    auto* panel = UIComponent::Create<TolvarLoginController>("TolvarLoginPanel");
    const VornAccountManager& accounts = VornAccountManager::GetInstance();
    // With only one of the two remembered, neither box is filled.
    if (accounts.HasTolvarAccount()) {
        panel->accountInput->SetText(accounts.GetEmail());
        panel->passwordInput->SetText(accounts.GetPassword());
    }
    return panel;
}

void TolvarLoginController::OnStart() {
    UIComponent::OnStart();
    BindClick(quickGameBtn,
              [this] { QuickPlayerBuilder::Begin(Bind<&TolvarLoginController::OnQuickGame>(this)); });
    BindClick(loginBtn, Bind<&TolvarLoginController::OnLogin>(this));
    passwordInput->onSubmit.Set(Bind<&TolvarLoginController::OnLogin>(this));
    BindClick(signUpBtn, Bind<&TolvarLoginController::OnSignUp>(this));
    // A panel without this button can still be left through BackEnd, which calls OnClose.
    if (closeBtn) BindClick(closeBtn, Bind<&TolvarLoginController::OnClose>(this));
}

// The guest's account on the platform is made later, when the game is entered.
void TolvarLoginController::OnQuickGame() {
    const QuickPlayerBuilder guest;
    SessionManager& session = SessionManager::GetInstance();
    // VornLoginStateAction later sends this third id and the QuickGame type to the server, which
    // answers with the uid.
    session.SetThirdId(guest.GetID());
    session.SetAccountName(guest.GetID());
    session.SetAccountType(SdkType::QuickGame);
    session.Save();
    End();
    if (LoginManager* login = LoginManager::GetInstance()) {
        login->RefreshPlayerName();
        login->UpdateState(LoginState::AccountLoginFinish);
    }
}

void TolvarLoginController::OnLogin() {
    passwordInput->Select();  // so that the player can correct a refused password at once
    const std::string account = accountInput->Text(), password = passwordInput->Text();
    // The chain stops at the first refusal, so the player sees one tip at a time. The test for an
    // empty password has to be separate, since IsPlain accepts one.
    if (TolvarAccount::Refuse(account.empty(), "dialog_input_email_need_notify") ||
        TolvarAccount::Refuse(password.empty(), "dialog_input_password_need_notify") ||
        TolvarAccount::Refuse(!TolvarAccount::IsPlain(password), "dialog_sign_up_fail_19_notify")) {
        return;
    }
    QZDebug::Log("host: " + PlatformMetaData::Instance().Host());
    // Copies the typed texts, because the reply arrives after OnLogin has returned and its locals
    // are gone.
    const auto onSuccess = [=, this](const JsonValue& reply) {
        End();
        TolvarAccount::OnLogin(account, password, reply);
    };
    SocketPinponCommand command(NetProtocol::ON_TOLVAR_EMAIL_LOGIN, Bind(this, onSuccess),
                                Bind<&TolvarAccount::OnRefused>());
    command.AddField("account", WireText(account))
        .AddField("password", WireText(password))
        .AddField("accountType", SdkType::Tolvar);
    SendToBalancer(std::move(command));
}

// The new panel takes over the typed name and password, unless they belong to the account that the player
// already has.
void TolvarLoginController::OnSignUp() {
    auto* signUp = TolvarSignUpController::Create(this);
    // With nothing remembered, GetEmail is empty, so an empty box counts as equal and nothing is
    // copied.
    if (accountInput->Text() != VornAccountManager::GetInstance().GetEmail()) {
        signUp->accountInput->SetText(accountInput->Text());
        signUp->passwordInput->SetText(passwordInput->Text());
    }
    slide->PlayForward();
}

// The panel was closed without a login: the login manager offers it again.
void TolvarLoginController::OnClose() {
    End();
    // AccountLoginFinish tests IsLogined; when that is false, it goes back to AccountLogin, which
    // opens the login anew.
    if (LoginManager* login = LoginManager::GetInstance()) login->UpdateState(LoginState::AccountLoginFinish);
}

}  // namespace lordward
