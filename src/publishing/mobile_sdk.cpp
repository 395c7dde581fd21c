/*
 * Stands in for the publisher's kit and reports results through publishingHooks. MobileSDK::Init
 * picks one of two kits by the build's data: MobileDummySDK, which simulates payments, films and
 * pages, or MobileStubSDK, which adds a login, store prices and bindings and leaves other methods
 * to the first. Many answers pass through AnswerAsKit, whose flag decides between success and
 * refusal. The stub's Init must come before its Login, because the account carries the type stored
 * there.
 */
#include "publishing/mobile_sdk.h"

#include <algorithm>
#include <map>

#include "config/language_tool.h"
#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "net/hooks.h"
#include "net/platform_meta_data.h"
#include "net/session_manager.h"
#include "net/web_utility.h"
#include "publishing/hooks.h"
#include "publishing/preferences.h"
#include "publishing/sdk_type.h"
#include "publishing/stand_in_answer.h"
#include "publishing/stand_in_payment.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// The lambda copies the hook and both values, so they outlive this call. The hook is the one set
// at the time of the call; a later change doesn't affect this answer.
void Answer(void (*hear)(const std::string&), const JsonValue& success, const JsonValue& refusal) {
    AnswerAsKit([=](bool isRefused) { hear(JsonUtility::ToString(isRefused ? refusal : success)); });
}

void TellOfFilm() {
    const auto result = [](int value) {
        return JsonValue().Add("cmd", SdkType::GGVideoCall).Add("stat", value);
    };
    // In stat, 0 stands for success and 1 for a refusal.
    Answer(publishingHooks.onKitResult, result(0), result(1));
}

constexpr const char *accountBinding = "svkAccountBind", *emailBinding = "svkEmailBind";

// Each account of the device has a key of its own.
std::string KeyOf(const char* binding) {
    const SessionManager& session = SessionManager::GetInstance();
    // For account type 5 and id "abc", the email binding is kept under "svkEmailBind_5_abc". The
    // session is read at each call, so the key follows the current account.
    return FormatText("{0}_{1}_{2}", binding, session.GetAccountType(), session.GetThirdId());
}

void TellOfBindings() {
    JsonValue result;
    result.Add("cmd", SdkType::BindAccount);
    for (const char* binding : {accountBinding, emailBinding}) {
        // Any stored text that isn't empty counts as bound.
        result.Add(binding, Preferences::Get(KeyOf(binding)).empty() ? 0 : 1);
    }
    publishingHooks.onKitResult(JsonUtility::ToString(result));
}

// A real kit tells the player the reason itself; the game only learns that the login has failed.
void TellOfRefusal() { WeakTipCtrl::CreateTip("stand_in_account_refused"); }

// A binding is kept on disk, also for later runs.
void BindToAccount(const char* binding) {
    AnswerAsKit([binding](bool isRefused) {
        if (isRefused) {
            TellOfRefusal();
        } else {
            Preferences::Set(KeyOf(binding), "1");
        }
        // Sent after a refusal too, so the game gets an answer either way and then sees the
        // unchanged state.
        TellOfBindings();
    });
}

// Whether a method only shows a page in a window of the publisher.
bool IsPage(int method) {
    // A method listed here gets a tip in place of its page.
    constexpr int pages[] = {SdkType::OpenUserCenter, SdkType::OpenFBFans, SdkType::FacebookShare,
                             SdkType::UserAgreementState, SdkType::PrivacyAgreementState};
    return std::ranges::find(pages, method) != std::end(pages);
}

}  // namespace

void MobileSDKInterface::GoURL(const std::string& url) {
    // If the address can't be opened, the player is shown it in the tip.
    if (!OpenUrl(url)) WeakTipCtrl::Create(LanguageTool::GetText("no_browser", url));
}

void MobileSDKInterface::ConfirmExit(int) { Loom::QueueOnMainThread(publishingHooks.onKitQuit); }

std::string MobileSDKInterface::GetMacAddress() { return netHooks.uniqueId(); }

// The game waits until the kit's payment window is there.
void MobileDummySDK::UniPay(const std::string& content) {
    constexpr const char *busy = R"({"open":1})", *free = R"({"open":0})";
    publishingHooks.onKitBusy(busy);
    Loom::QueueOnMainThread([content] {
        // Ends the busy state before the payment window is created; each busy message needs this
        // counterpart, or the game would go on waiting.
        publishingHooks.onKitBusy(free);
        StandInPayment::Create(content);
    });
}

// Methods not named here do nothing. BindEmail gets this far only without the stub, which keeps
// the binding itself.
void MobileDummySDK::InvokeSDKMethod(int method, const std::string&) {
    if (IsPage(method)) WeakTipCtrl::CreateTip("stand_in_page");
    if (method == SdkType::ShowGGVideo) TellOfFilm();
    if (method == SdkType::BindEmail) publishingHooks.openAccountBinding();
}

void MobileStubSDK::PreInit() {
    Loom::QueueOnMainThread([] { publishingHooks.onKitReady(R"({"channel":"stand-in"})"); });
}

void MobileStubSDK::LoadAppShop(const std::string& itemIds) {
    static const std::map<std::string, std::string> store = {
        {"diamonds_60", "US$0.99"},     {"diamonds_300", "US$4.99"},     {"diamonds_980", "US$14.99"},
        {"diamonds_1980", "US$29.99"},  {"diamonds_3280", "US$49.99"},   {"diamonds_6680", "US$99.99"},
        {"month_card", "US$4.99"},      {"life_card", "US$9.99"},        {"growth_fund", "US$9.99"},
        {"no_films", "US$6.99"},        {"gift_scrolls", "US$0.99"},     {"gift_royal", "US$4.99"},
        {"gift_hero", "US$9.99"},       {"gift_level", "US$1.99"},       {"promotion_hero", "US$4.99"},
        {"promotion_stars", "US$9.99"}, {"promotion_royal", "US$19.99"}, {"war_token_1101", "US$9.99"},
        {"war_token_1102", "US$9.99"},  {"war_token_1201", "US$9.99"},   {"war_token_1202", "US$9.99"},
        {"war_token_1301", "US$9.99"},  {"war_token_1302", "US$9.99"}};
    // Starts as an object, so the answer has the same form even when none of the ids is known.
    JsonValue prices = JsonValue::Object();
    // The ids come as a JSON list, and unknown ones are left out: ["diamonds_60","x"] gives
    // {"diamonds_60":{"price":"US$0.99"}}.
    for (const JsonValue& id : JsonUtility::ToObject(itemIds).GetElements()) {
        const auto found = store.find(id.GetString());
        if (found != store.end()) prices.Add(found->first, JsonValue().Add("price", found->second));
    }
    AnswerAsKit([text = JsonUtility::ToString(prices)](bool isRefused) {
        // After a refusal no prices are sent, not even an empty set.
        if (!isRefused) publishingHooks.onKitPrices(text);
    });
}

void MobileStubSDK::Init(int sdkType) { sdkType_ = sdkType; }

// The first match returns, so BindEmail doesn't reach the base class, which would open the game's
// own binding instead.
void MobileStubSDK::InvokeSDKMethod(int method, const std::string& content) {
    if (method == SdkType::BindSVKAccount) return BindToAccount(accountBinding);
    if (method == SdkType::BindEmail) return BindToAccount(emailBinding);
    if (method == SdkType::SDKLoginFinish) return TellOfBindings();
    MobileDummySDK::InvokeSDKMethod(method, content);
}

void MobileStubSDK::Login() {
    JsonValue account;
    // The id doesn't depend on the kind of login, so two kinds differ only in accountType.
    account.Add("userId", "kit_" + GetMacAddress()).Add("userName", "Player").Add("accountType", sdkType_);
    AnswerAsKit([this, account](bool isRefused) {
        isLogined_ = !isRefused;
        // An empty text tells the game that the login has failed. The flag is set first, so it is
        // already right while the hook runs.
        publishingHooks.onKitLogin(isRefused ? "" : JsonUtility::ToString(account));
        if (isRefused) TellOfRefusal();
    });
}

void MobileStubSDK::Logout() {
    isLogined_ = false;
    // Both outcomes carry the same value, so a logout can't be refused; the flag has already
    // fallen before the answer comes.
    Answer(publishingHooks.onKitLogout, nullptr, nullptr);
}

void MobileSDK::Init() {
    QZDebug::Log("MobileSDK Init");
    if (PlatformMetaData::Instance().IsThirdSDK()) {
        sdk_ = std::make_unique<MobileStubSDK>();
    } else {
        sdk_ = std::make_unique<MobileDummySDK>();
    }
    // Comes last, because it needs the kit chosen above; the stub uses it to announce its channel.
    sdk_->PreInit();
}

}  // namespace lordward
