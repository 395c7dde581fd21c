/*
 * Holds the steps that the account panels share: it checks input, stores a verified account, and
 * turns refusals into tips. OnLogin writes the session first, then the remembered login, and last
 * moves the login state on, because the states that follow read the session.
 */
#include "boot/accounts/tolvar_account.h"

#include <algorithm>

#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/login_manager.h"
#include "foundation/json_value.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "net/session_manager.h"
#include "publishing/sdk_type.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

bool TolvarAccount::Refuse(bool isWrong, std::string_view tipKey) {
    if (isWrong) WeakTipCtrl::CreateTip(tipKey);
    return isWrong;
}

bool TolvarAccount::IsPlain(std::string_view password) {
    // The cast is needed where char is signed: the byte 0xC3 would be negative there and pass the
    // test. An empty password passes too, so the callers test for that first.
    return std::all_of(password.begin(), password.end(),
                       [](char c) { return static_cast<unsigned char>(c) < 0x80; });
}

void TolvarAccount::OnLogin(const std::string& email, const std::string& password, const JsonValue& reply) {
    SessionManager& session = SessionManager::GetInstance();
    const std::string uid = reply.Get("uid").GetString();
    // VornLoginStateAction skips its own request when it finds this type together with a login id.
    session.SetAccountType(SdkType::Tolvar);
    session.SetLoginId(uid);
    session.SetThirdId(uid);
    session.SetAccountName(email);
    session.SetUserAccount(reply);
    session.Save();

    VornAccountManager& accounts = VornAccountManager::GetInstance();
    accounts.SetEmail(email);
    accounts.SetPassword(password);
    accounts.Save();

    if (LoginManager* login = LoginManager::GetInstance()) {
        login->UpdateState(LoginState::AccountLoginFinish);
        login->RefreshPlayerName();
    }
}

void TolvarAccount::OnRefused(const JsonValue& reply) {
    constexpr int firstTip = 1060, lastTip = 1065, alreadyBound = 1066;
    const int status = QZUtility::GetStatusCode(reply);
    if (status >= firstTip && status <= lastTip) {
        // Status 1060 gives text 1 and 1065 gives text 6. A status outside 1060 to 1066 shows
        // nothing here.
        WeakTipCtrl::CreateTip(FormatText("dialog_tolvar_sign_up_fail_{0}_notify", status - firstTip + 1));
    } else if (status == alreadyBound) {
        WeakTipCtrl::CreateTip("dialog_login_id_had_existed_notify");
    }
}

}  // namespace lordward
