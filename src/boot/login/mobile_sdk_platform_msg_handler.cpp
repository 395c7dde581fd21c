/*
 * Turns the messages of a platform's kit into steps of the login, the shop and the settings.
 * Handlers that need the content pass the text through Receive, which logs it masked and gives its
 * JSON. What a login message does depends on the edition and on whether the player is already in
 * the game: it finishes the account login, binds an account or logs the player out. Receipts take
 * a path of their own: they are kept, sent to the balancer, sent again after a refusal and removed
 * only when the server has accepted them.
 */
#include "boot/login/mobile_sdk_platform_msg_handler.h"

#include "boot/accounts/vorn_account_manager.h"
#include "boot/login/login_manager.h"
#include "boot/login/requests.h"
#include "config/language_tool.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/player_text.h"
#include "net/codes/shop.h"
#include "net/net_log.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "publishing/open_receipts.h"
#include "publishing/other_sdk_mgr.h"
#include "publishing/overseas_mgr.h"
#include "publishing/pay_loading_controller.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"
#include "publishing/videos/gg_mgr.h"
#include "ui/announce.h"
#include "ui/dialogs/basic_widget_factory.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/panels/ui_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(MobileSDKPlatformMsgHandler);

namespace {

// Logs a message of the kit and gives its JSON; no value for a text that is none.
JsonValue Receive(const char* message, const std::string& text) {
    QZDebug::Log("[MobileSDKMsgHandler] REC : [" + std::string(message) + "] : " + MaskSecrets(text));
    // An empty text gives null without an entry for an error, while broken JSON is logged as one.
    // Callers have to expect null in both cases.
    if (text.empty()) return nullptr;
    try {
        return JsonUtility::ToObject(text);
    } catch (const std::exception& error) {
        Log::Exception(error.what());
        return nullptr;
    }
}

// Whether a player has logged in and the login screen has been left.
bool IsInGame() {
    const std::string scene = KXSceneManager::GetInstance().GetCurrentScene()->GetName();
    return scene != KXSceneManager::SCENE_STARTUP && scene != KXSceneManager::SCENE_LOAD_SCENE;
}

void FinishAccountLogin() {
    // Outside of the login scene there is no manager, and the call does nothing.
    if (LoginManager* login = LoginManager::GetInstance()) login->UpdateState(LoginState::AccountLoginFinish);
}

// One network wraps the picture's address in a text of JSON.
std::string PictureAddress(const JsonValue& account, int accountType) {
    const std::string address = account.Get("imageUrl").GetString();
    if (accountType != SdkType::Facebook) return address;
    // Here the text has the form {"data": {"url": "..."}}, and the inner url is the result.
    return JsonUtility::ToObjectFromJS(address).Get("data").Get("url").GetString();
}

}  // namespace

void MobileSDKPlatformMsgHandler::kSDKInitFinishNotification(const std::string& text) {
    const JsonValue json = Receive("kSDKInitFinishNotification", text);
    GamePlatform& platform = GamePlatform::GetInstance();
    // The kit counts as ready whatever the text holds. Only the channel depends on it, and an
    // empty one leaves the channel as it was.
    platform.SetInitSDK(true);
    const std::string channel = json.Get("channel").GetString();
    if (!channel.empty()) platform.SetChannel(channel);
}

void MobileSDKPlatformMsgHandler::kLoginNotification(const std::string& text) {
    const JsonValue account = Receive("kLoginNotification", text);
    // Without readable JSON the login still moves on to AccountLoginFinish, though no account was
    // posted; in the game such a message has no effect. JSON without a userId is dropped, and the
    // login stays in its state.
    if (account.IsNull()) {
        if (!IsInGame()) FinishAccountLogin();
    } else if (account.Get("userId").IsNull()) {
        return;
    } else if (GamePlatform::IsQZOversea()) {
        OnOverseasLogin(account);
    } else {
        OnKitLogin(account);
    }
}

void MobileSDKPlatformMsgHandler::OnOverseasLogin(const JsonValue& account) {
    const std::string id = account.Get("userId").GetString(), name = PlayerText(account.Get("userName"));
    const int type = account.Get("accountType").GetInt();
    VornAccountManager& accounts = VornAccountManager::GetInstance();
    if (!IsInGame()) {
        // The account has to be posted first: FinishAccountLogin enters the next state within the
        // call, and that state would otherwise run without the new account.
        accounts.PostLogin(id, name, type);
        FinishAccountLogin();
        StatManager::GetInstance().OnNetStat(DotNetType::AfterLogin);
        return;
    }
    // The player has signed in to bind the account.
    accounts.BindAccount(
        id, type,
        [=] {
            // The session takes over the new account only when the binding has succeeded; after a
            // refusal it stays as it is. The values are captured as copies, because the answer may
            // come after this method has returned.
            VornAccountManager::GetInstance().PostLogin(id, name, type);
            SessionManager::GetInstance().AddLoginAccount(id, type);
            SessionManager::GetInstance().Save();
            OverseasMgr::Instance().SetBindStat();
        },
        [] {
            QZDebug::Log("bind fail  curSdkType:" +
                         std::to_string(SessionManager::GetInstance().GetAccountType()));
        });
}

void MobileSDKPlatformMsgHandler::OnKitLogin(const JsonValue& account) {
    const std::string id = account.Get("userId").GetString(), name = PlayerText(account.Get("userName"));
    const bool isRavo = GamePlatform::GetPlatformType() == PlatformType::Ravo;
    // For Ravo the type is fixed, and an accountType in the message isn't looked at.
    const int type = isRavo ? SdkType::Ravo : account.Get("accountType").GetInt();
    VornAccountManager& accounts = VornAccountManager::GetInstance();
    // Stands before the question of where the player is, so the picture is renewed during the game
    // too.
    if (!account.Get("imageUrl").IsNull()) accounts.SetImageURL(PictureAddress(account, type));

    if (!IsInGame()) {
        accounts.PostLogin(id, name, type);
        FinishAccountLogin();
        StatManager::GetInstance().OnNetStat(DotNetType::AfterLogin);
    } else if (PlatformMetaData::Instance().IsThirdSDK() &&
               !SessionManager::GetInstance().HasLoginAccount(id, type)) {
        // The kit has switched to another account in the middle of the game.
        accounts.PostLogin(id, name, type);
        // Comes after PostLogin, so that the login that follows finds the new account. An account
        // that the session already has never gets here and doesn't interrupt the game.
        KXSceneManager::GetInstance().Logout();
    }
}

void MobileSDKPlatformMsgHandler::kLeavePlatformNotification(const std::string& text) {
    Receive("kLeavePlatformNotification", text);
    // Cleared first and in every case, so that neither the logout nor the login opened below still
    // works with the old session.
    SessionManager::GetInstance().ClearSession();
    if (IsInGame()) return KXSceneManager::GetInstance().Logout();
    // The login scene is being loaded, and opens the login itself.
    if (KXSceneManager::GetInstance().IsLoadingScene()) return;
    if (UIManager::HasInstance()) UIManager::GetInstance().CloseAllUI(true, true);
    if (LoginManager* login = LoginManager::GetInstance()) login->UpdateState(LoginState::AccountLogin);
}

void MobileSDKPlatformMsgHandler::kSessionInvalidNotification(const std::string& text) {
    Receive("kSessionInvalidNotification", text);
}

void MobileSDKPlatformMsgHandler::kResultNotification(const std::string& text) {
    const JsonValue result = Receive("kResultNotification", text);
    const auto setFlag = [&](const char* key, bool& flag) {
        // A key that is missing leaves the flag alone; one that is there sets it, to true for 1
        // and to false for any other number.
        if (result.HasKey(key)) flag = result.Get(key).GetInt() == 1;
    };
    switch (result.Get("cmd").GetInt()) {
        case CMD_CONFIRM_EXIT:
            kNdGameCenterExit();
            break;
        case SdkType::BindAccount:
            setFlag("svkAccountBind", OtherSDKMgr::Instance().isSVKAccountBind);
            setFlag("svkEmailBind", OtherSDKMgr::Instance().isSVKEmailBind);
            Announce(SceneEvent::UPDATE_ACCOUNT_BIND_STATUE);
            break;
        case SdkType::SetIDFA:
            if (result.HasKey("idfa")) GamePlatform::GetInstance().idfa = result.Get("idfa").GetString();
            break;
        case SdkType::GGVideoCall:
            // A message without stat gives false: only a stat that is there and is 0 counts as
            // success.
            GGMgr::Instance().OnKitAnswer(result.HasKey("stat") && result.Get("stat").GetInt() == 0);
            break;
        case SdkType::SetLogStat: {
            PlatformMetaData& build = PlatformMetaData::Instance();
            // The present values serve as defaults, so a message may change one switch and leave
            // the other out.
            build.isDebugMode = JsonUtility::GetBoolean(result, "isDebugMode", build.isDebugMode);
            build.isEnableLog = JsonUtility::GetBoolean(result, "isEnableLog", build.isEnableLog);
            // QZDebug has a switch of its own, which has to follow isEnableLog.
            QZDebug::EnableDebug = build.isEnableLog;
            break;
        }
    }
}

void MobileSDKPlatformMsgHandler::kTolvarPaySuccessNotification(const std::string& text) {
    const JsonValue receipt = Receive("kTolvarPaySuccessNotification", text);
    if (receipt.IsNull()) return;
    // Kept before it is sent, so that SendOpenReceipts finds it for as long as no accepted answer
    // has removed it.
    OpenReceipts::Keep(receipt);
    SendReceipt(receipt, MAX_TOLVAR_PAY_RETRY_COUNT);
}

void MobileSDKPlatformMsgHandler::SendOpenReceipts() {
    // One send each: a refusal arrives with 0 sends left, so nothing more is queued and the
    // receipt stays kept for the next call.
    for (const JsonValue& receipt : OpenReceipts::All()) SendReceipt(receipt, 1);
}

// Each receipt is sent until the server takes it: a paid order must not be lost to the next one.
void MobileSDKPlatformMsgHandler::SendReceipt(const JsonValue& receipt, int sendsLeft) {
    // sendsLeft includes the send made here. With 3, the first refusal passes on 2 and the second
    // 1, each queueing another send; the third passes on 0 and ends the series.
    const auto onRefused = Bind(this, [=, this] { OnReceiptRefused(receipt, sendsLeft - 1); });
    SocketPinponCommand command(
        NetProtocol::ON_PAY_GOOGLE_PLAY,
        [orderNo = receipt.Get("orderNo").GetString()](const JsonValue& reply) {
            QZDebug::Log("TolvarRequestPayMarketSuccess  " + MaskSecrets(JsonUtility::ToString(reply)));
            OpenReceipts::Remove(orderNo);
        },
        onRefused);
    // A connection that is given up counts like a refusal and uses up one send.
    command.SetGiveUp(onRefused);
    for (const auto& [key, value] : receipt.GetDictionary())
        command.AddField(key.TextView(), value.ToString());
    SendToBalancer(std::move(command), true);
}

void MobileSDKPlatformMsgHandler::OnReceiptRefused(const JsonValue& receipt, int sendsLeft) {
    // The receipt isn't removed here, so it is still there for SendOpenReceipts.
    if (sendsLeft == 0) return;
    QZDebug::Log("[TolvarPayRetryStep] Tolvar Pay Retry Times: " + std::to_string(sendsLeft));
    // The next send waits for the pause instead of following the refusal at once.
    Loom::QueueOnMainThread(Bind(this, [=, this] { SendReceipt(receipt, sendsLeft); }),
                            TOLVAR_PAY_RETRY_TIME_STEP);
}

// The text isn't read, and only the arrival of the message is logged.
void MobileSDKPlatformMsgHandler::kThirdPaySuccessNotification(const std::string&) {
    QZDebug::Log("[MobileSDKMsgHandler] REC : [kThirdPaySuccessNotification]");
    BasicWidgetFactory::CreateWeakTip(LanguageTool::GetText("dialog_pay_success"));
}

void MobileSDKPlatformMsgHandler::kSwitchWaitLayerNotification(const std::string& text) {
    const bool isBusy = Receive("kSwitchWaitLayerNotification", text).Get("open").GetInt() > 0;
    isBusy ? PayLoadingController::LoadingMaskAdd() : PayLoadingController::LoadingMaskReduce();
}

void MobileSDKPlatformMsgHandler::kLoadAppShopNotification(const std::string& text) {
    const JsonValue prices = Receive("kLoadAppShopNotification", text);
    // An empty or broken text has become null in Receive and ends here, as does JSON of another
    // form.
    if (!prices.IsObject()) return;
    for (const auto& [itemId, entry] : prices.GetDictionary()) {
        GamePlatform::GetInstance().AddShopLocalizedPrice(itemId.GetString(), entry.Get("price").GetString());
    }
}

void MobileSDKPlatformMsgHandler::kNdGameCenterExit() {
    // While this still refers to a dialog, a further wish to leave opens no second one.
    if (exitConfirmDlg_) return;
    exitConfirmDlg_ = BasicWidgetFactory::CreateUrgentDlg([] { Loop::Quit(); }, nullptr,
                                                          LanguageTool::GetText("is_quit_game"));
}

}  // namespace lordward
