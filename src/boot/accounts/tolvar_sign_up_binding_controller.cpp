/*
 * Binds an e-mail address and a password to the account in the session. The boxes are checked
 * here, the server is asked with the current login id, and after its consent the session and the
 * remembered login take over the new address. The login id stays the same, and the login state
 * isn't moved.
 */
#include "boot/accounts/tolvar_sign_up_binding_controller.h"

#include "boot/accounts/tolvar_account.h"
#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/requests.h"
#include "foundation/player_text.h"
#include "net/codes/login.h"
#include "net/session_manager.h"
#include "publishing/sdk_type.h"

namespace lordward {

REGISTER_COMPONENT(TolvarSignUpBindingController);

TolvarSignUpBindingController* TolvarSignUpBindingController::Create() {
    return UIComponent::Create<TolvarSignUpBindingController>("TolvarSignUpBindingPanel");
}

void TolvarSignUpBindingController::OnStart() {
    UIComponent::OnStart();
    BindClick(signUpBtn, Bind<&TolvarSignUpBindingController::OnSignUp>(this));
    repasswordInput->onSubmit.Set(Bind<&TolvarSignUpBindingController::OnSignUp>(this));
    // Nothing has to be undone on closing, so the button goes straight to End.
    BindClick(closeBtn, Bind<&TolvarSignUpBindingController::End>(this));
}

void TolvarSignUpBindingController::OnSignUp() {
    repasswordInput->Select();  // so that the player can correct a refused password at once
    const std::string account = accountInput->Text(), password = passwordInput->Text();
    const std::string repeated = repasswordInput->Text();
    // An empty box is tested before the comparison, so that a missing repetition isn't reported as
    // a mismatch.
    if (TolvarAccount::Refuse(account.empty(), "dialog_input_email_need_notify") ||
        TolvarAccount::Refuse(password.empty() || repeated.empty(), "dialog_input_password_need_notify") ||
        TolvarAccount::Refuse(password != repeated, "dialog_input_repassword_fail_notify")) {
        return;
    }
    // The callback keeps copies of the texts that were sent, so later edits in the boxes don't
    // change what is remembered.
    SocketPinponCommand command(NetProtocol::ON_TOLVAR_EMAIL_BINDING,
                                Bind(this, [=, this] { OnSuccess(account, password); }),
                                Bind<&TolvarAccount::OnRefused>());
    command.AddField("account", WireText(account))
        .AddField("password", WireText(password))
        .AddField("uid", SessionManager::GetInstance().GetLoginId())
        .AddField("accountType", SdkType::Tolvar);
    SendToBalancer(std::move(command));
}

void TolvarSignUpBindingController::OnSuccess(const std::string& account, const std::string& password) {
    SessionManager& session = SessionManager::GetInstance();
    // From here on the account counts as Tolvar, so VornLoginStateAction lets it pass without a
    // third-party login as long as there is a login id.
    session.AddLoginAccount(account, SdkType::Tolvar);
    session.SetAccountType(SdkType::Tolvar);
    session.SetAccountName(account);
    session.Save();

    VornAccountManager& accounts = VornAccountManager::GetInstance();
    accounts.SetEmail(account);
    accounts.SetPassword(password);
    accounts.Save();
    End();
}

}  // namespace lordward
