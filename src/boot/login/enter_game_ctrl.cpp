/*
 * Runs the start screen: it shows the parts that fit the edition, turns taps into login states,
 * and guards the start. OnStart binds the buttons and sets the first view; afterwards OnFrame
 * updates the waiting sign and runs the clock for the hidden taps. OnEnterGame lets a start
 * through only from the idle state, with consent and an open server, and then hands over to
 * VornLogin. The tick for the user agreement is also kept in VornAccountManager, which remembers
 * it.
 */
#include "boot/login/enter_game_ctrl.h"

#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/login_manager.h"
#include "boot/login/requests.h"
#include "boot/login/select_server_ctrl.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/vorn_data_manager.h"
#include "engine/core/time.h"
#include "home/settings/language_ctrl.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"
#include "ui/dialogs/confirm_url_dlg.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(EnterGameCtrl);

namespace {

void GoTo(LoginState state) { LoginManager::GetInstance()->UpdateState(state); }

// Why the player can't enter the chosen server, as the key of a text; none when he can. A developer can enter
// his own server in any state.
const char* WhyClosed(const ServerList::Server& server) {
    // The empty test must come first, as the later ones read the server. A server that is both
    // deleted and in maintenance is reported as deleted.
    if (!server) return "dialog_server_select";
    if (PlatformMetaData::Instance().isUseLocalServer) return nullptr;
    if (server->IsDeleted()) return "dialog_server_deleted";
    return server->IsMaintain() ? "dialog_server_maintain" : nullptr;
}

}  // namespace

void EnterGameCtrl::OnCreate() {
    instance_ = this;
    StatManager::GetInstance().OnNetStat(DotNetType::EnterGamePage);
}

void EnterGameCtrl::OnStart() {
    if (UIManager::HasInstance()) UIManager::GetInstance().AddUnClosePanel(Owner(), false);
    BindButtons();
    ShowEdition();
    OnInitNetDataFinishi(true);
    LoginManager::GetInstance()->RefreshPlayerName();
}

void EnterGameCtrl::BindButtons() {
    BindClick(serverObj, &SelectServerCtrl::Create);
    BindClick(startGameObj, Bind<&EnterGameCtrl::OnEnterGame>(this));
    BindClick(netFailBtn, Bind<&EnterGameCtrl::OnRetry>(this));
    BindClick(logoutBtn, Bind<&EnterGameCtrl::OnLogout>(this));
    BindClick(languageBtn, [] {
        LanguageCtrl::Create([] {
            if (LoginManager* login = LoginManager::GetInstance()) {
                login->RefreshServerName();
                login->RefreshPlayerName();
            }
            // The screen may be gone by the time a language is chosen, so it is looked up anew
            // instead of captured. Its legal texts were filled in the old language and have to be
            // set again.
            if (Instance() && GamePlatform::IsHalvek()) Instance()->ShowLegalTexts();
            TranslateServers();
        });
    });
    BindClick(removeConfigBtn, Bind<&EnterGameCtrl::Remove>(this));
    BindClick(logoObj, Bind<&EnterGameCtrl::OnRemoveConfig>(this));
    BindClick(fbBtn, [] { MobileSDK::InvokeSDKMethod(SdkType::OpenFBFans, ""); });
    BindClick(ageLimitBtn, Bind(this, [this] { ageLimitTxtBgObj->SetActive(true); }));
    BindClick(ageLimitTxtBgObj, Bind(this, [this] { ageLimitTxtBgObj->SetActive(false); }));
    loginIdInput->onSubmit.Set(Bind<&EnterGameCtrl::OnLoginId>(this));
}

// Shows the parts of this screen that belong to the build and its edition.
void EnterGameCtrl::ShowEdition() {
    const PlatformMetaData& build = PlatformMetaData::Instance();
    normalBgObj->SetActive(!build.isUseStaticLoginBg);
    copyBgObj->SetActive(build.isUseStaticLoginBg);
    versionInfoLab->Owner()->SetActive(!build.isCopy && !GamePlatform::IsGuoneiMajia() &&
                                       !GamePlatform::IsDravinQuick());
    logoObj->SetActive(!GamePlatform::IsDravinQuick());
    titleObj->SetActive(!GamePlatform::IsGuoneiMajia());
    editionLogo->SetActive(GamePlatform::IsGuoneiMajia());
    loginIdInput->Owner()->SetActive(build.isDebugMode);
    overseasObj->SetActive(GamePlatform::IsQZOversea());
    if (GamePlatform::IsPc()) logoutBtn->SetActive(false);
    // Comes after the PC rule and overrides it: where both hold, the button is shown if the
    // platform supports logging out. Where neither holds, the button stays as it was.
    if (GamePlatform::IsHalvek()) logoutBtn->SetActive(GamePlatform::GetInstance().IsSupportLogout());

    ageLimitObj->SetActive(GamePlatform::IsHalvek());
    ageLimitTxtBgObj->SetActive(false);
    userAgreementObj->SetActive(GamePlatform::IsHalvek());
    if (GamePlatform::IsHalvek()) ShowLegalTexts();
}

void EnterGameCtrl::ShowLegalTexts() {
    versionInfoLab->Init(
        LanguageTool::GetText(GamePlatform::IsHalvekCW() ? "legal_notice_partners" : "legal_notice"));
    versionInfoLab->AddDel("filing", [](const std::string&) {
        GamePlatform::GetInstance().GoToURL(PlatformMetaData::Instance().filingPage);
    });

    BindClick(checkBoxBtn, Bind<&EnterGameCtrl::OnCheckBox>(this));
    // A tick from an earlier run counts, so the player needn't give it again at every start.
    isCheck = VornAccountManager::GetInstance().GetUserAgreement();
    checkStateObj->SetActive(isCheck);
    ConfirmUrlDlg::ShowLinks(*agreementLabel, LanguageTool::GetText("privacy_policy_content4"));
}

void EnterGameCtrl::OnInitNetDataFinishi(bool isFinish) {
    mIsNetFinish = isFinish;
    netFailObj->SetActive(!isFinish);
    if (isFinish) return;
    // The first failure finds the count at 0 and shows the plain text; from the second on, the
    // text includes ordinaryQq. A success doesn't reset the count, so a retry that fails gets the
    // second text.
    netFailLab->SetText(netFailCount < 1 ? LanguageTool::GetText("login_net_fail_dialog_2")
                                         : LanguageTool::GetText("login_net_fail_dialog_3",
                                                                 GlobalConfig::Instance().ordinaryQq));
    ++netFailCount;
}

void EnterGameCtrl::OnFrame() {
    const bool isAsking = UIManager::HasInstance() && UIManager::GetInstance().GetUICount() > 0;
    const LoginManager& login = *LoginManager::GetInstance();
    const bool isPlayersTurn = isAsking || login.downObj->IsActive() || login.againLoginBtn->IsActive();
    // The waiting sign is hidden whenever the player has something to do: an open panel, a start
    // or login button, or a failed connection to retry.
    waitObj->SetActive(mIsNetFinish && !isPlayersTurn);

    // A negative countdown means that no series of taps is running. When the time runs out, the
    // taps counted so far are dropped.
    if (countdown < 0) return;
    countdown -= Time::Delta();
    if (countdown < 0) clickNum = 0;
}

void EnterGameCtrl::ResetEnterGameButton() {
    // Takes back both changes that OnEnterGame made before it looked at the server.
    isEnter = false;
    LoginManager::GetInstance()->SetDownObjActive(true);
}

void EnterGameCtrl::OnEnterGame() {
    // IsAgreed stands last because it can open a question, which a press during a busy login must
    // not do. isEnter blocks a second press until ResetEnterGameButton clears it.
    if (!LoginManager::GetInstance()->IsIdleState() || isEnter || !IsAgreed()) return;
    isEnter = true;
    LoginManager::GetInstance()->SetDownObjActive(false);
    if (const char* why = WhyClosed(SessionManager::GetInstance().GetCurrentServer())) {
        WeakTipCtrl::CreateTip(why);
        return ResetEnterGameButton();
    }
    GoTo(LoginState::VornLogin);
}

// The publisher's players must have ticked the box. If not, a question offers to tick it; then the player
// presses start again.
bool EnterGameCtrl::IsAgreed() {
    if (!GamePlatform::IsHalvek()) return true;
    if (!isCheck) {
        // OnCheckBox toggles, which is enough here: the question is asked only while isCheck is
        // false, so agreeing sets it to true.
        ConfirmUrlDlg::CreateTwo(Bind<&EnterGameCtrl::OnCheckBox>(this), nullptr,
                                 LanguageTool::GetText("privacy_policy_content3"),
                                 LanguageTool::GetText("privacy_policy_content7"),
                                 LanguageTool::GetText("agree"), LanguageTool::GetText("cancel"));
    } else if (GamePlatform::IsHalvekCW()) {
        MobileSDK::InvokeSDKMethod(SdkType::ShowRequestPower, "");
    }
    return isCheck;
}

void EnterGameCtrl::OnCheckBox() {
    isCheck = !isCheck;
    checkStateObj->SetActive(isCheck);
    VornAccountManager& accounts = VornAccountManager::GetInstance();
    accounts.SetUserAgreement(isCheck);
    // Saved at once, so the choice is remembered even if no login follows.
    accounts.Save();
    if (isCheck && GamePlatform::IsHalvekCW()) MobileSDK::InvokeSDKMethod(SdkType::ShowRequestPower, "");
}

void EnterGameCtrl::OnRetry() {
    OnInitNetDataFinishi(true);
    GoTo(LoginState::VersionCheck);
}

void EnterGameCtrl::OnLogout() {
    // Logging out is possible only while no login step is running.
    if (!LoginManager::GetInstance()->IsIdleState()) return;
    LoginManager::GetInstance()->SetDownObjActive(false);
    GamePlatform::GetInstance().Logout();
}

void EnterGameCtrl::Remove() {
    VornDataManager::RemoveConfigs();
    WeakTipCtrl::CreateTip("remove_configs_success");
}

// Removes the downloaded tables after many quick taps on the title, as a hidden help for players who have
// trouble with them.
void EnterGameCtrl::OnRemoveConfig() {
    // The first tap opens the window and sets the count to 0; later taps don't extend it. With
    // maxClickNum at 10, taps 2 to 11 raise the count to 10, and tap 12 makes it 11 and removes
    // the tables, if it comes before the countdown from 3 has run out.
    if (countdown < 0) {
        countdown = maxCountDown;
        clickNum = 0;
    } else if (++clickNum > maxClickNum) {
        // Ends the series, so that the next tap starts a new one.
        countdown = -1;
        VornDataManager::RemoveConfigs();
        WeakTipCtrl::CreateTip("dialog_remove_config_success");
    }
}

void EnterGameCtrl::OnLoginId() {
    PlatformMetaData::Instance().loginId.clear();
    SessionManager::GetInstance().SetLoginId(loginIdInput->Text());
}

}  // namespace lordward
