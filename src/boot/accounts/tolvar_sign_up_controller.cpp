/*
 * Checks the typed name and the twice-typed password, asks the server for a new account, and
 * treats a good reply as a login. The panel works as a pair with the login panel that opened it:
 * both slide forward, closing slides both back, and a successful sign-up ends both.
 */
#include "boot/accounts/tolvar_sign_up_controller.h"

#include "boot/accounts/tolvar_account.h"
#include "boot/accounts/tolvar_login_controller.h"
#include "boot/login/requests.h"
#include "foundation/player_text.h"
#include "net/codes/login.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"

namespace lordward {

REGISTER_COMPONENT(TolvarSignUpController);

TolvarSignUpController* TolvarSignUpController::Create(TolvarLoginController* login) {
    auto* panel = UIComponent::Create<TolvarSignUpController>("TolvarSignUpPanel");
    // Kept so that this panel can later move or end the login panel.
    panel->login_ = login;
    panel->slide->PlayForward();
    return panel;
}

void TolvarSignUpController::OnStart() {
    UIComponent::OnStart();
    BindClick(signUpBtn, Bind<&TolvarSignUpController::OnSignUp>(this));
    repasswordInput->onSubmit.Set(Bind<&TolvarSignUpController::OnSignUp>(this));
    BindClick(closeBtn, Bind<&TolvarSignUpController::OnClose>(this));
}

void TolvarSignUpController::OnSignUp() {
    repasswordInput->Select();  // so that the player can correct a refused password at once
    const std::string account = accountInput->Text(), password = passwordInput->Text();
    const std::string repeated = repasswordInput->Text();
    // The first refusal ends the chain. The passwords abc and abd stop at the comparison; two
    // equal ones with a byte of 0x80 or more get past it and stop at IsPlain.
    if (TolvarAccount::Refuse(account.empty(), "dialog_input_email_need_notify") ||
        TolvarAccount::Refuse(password.empty() || repeated.empty(), "dialog_input_password_need_notify") ||
        TolvarAccount::Refuse(password != repeated, "dialog_input_repassword_fail_notify") ||
        TolvarAccount::Refuse(!TolvarAccount::IsPlain(password), "dialog_sign_up_fail_19_notify")) {
        return;
    }
    const auto onSuccess = [=, this](const JsonValue& reply) {
        End();
        if (login_) login_->End();
        TolvarAccount::OnLogin(account, password, reply);
        // Counted on the good reply and not on the button, so a refused sign-up doesn't add to the
        // statistics.
        StatManager::GetInstance().OnStat(StatType::Register);
    };
    SocketPinponCommand command(NetProtocol::ON_TOLVAR_EMAIL_SIGN_UP, Bind(this, onSuccess),
                                Bind<&TolvarAccount::OnRefused>());
    command.AddField("account", WireText(account))
        .AddField("password", WireText(password))
        .AddField("password2", WireText(repeated))
        .AddField("accountType", SdkType::Tolvar);
    SendToBalancer(std::move(command));
}

void TolvarSignUpController::OnClose() {
    slide->PlayReverse();
    // End waits until the slide has finished; called at once, it would cut the movement short.
    slide->onFinished.Set(Bind<&TolvarSignUpController::End>(this));
    // Undoes the forward slide that the login panel played in its own OnSignUp.
    if (login_) login_->slide->PlayReverse();
}

}  // namespace lordward
