#include "publishing/mobile_sdk.h"

#include <map>

#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "net/hooks.h"
#include "net/platform_meta_data.h"
#include "net/web_utility.h"
#include "publishing/hooks.h"
#include "publishing/sdk_type.h"
#include "publishing/stand_in_answer.h"
#include "publishing/stand_in_payment.h"

namespace lordward {
namespace {

void Answer(void (*hear)(const std::string&), const JsonValue& success, const JsonValue& refusal) {
    AnswerAsKit([=](bool isRefused) { hear(JsonUtility::ToString(isRefused ? refusal : success)); });
}

void AnswerMethod(int command, const char* key, int success, int refusal) {
    const auto result = [&](int value) { return JsonValue().Add("cmd", command).Add(key, value); };
    Answer(publishingHooks.onKitResult, result(success), result(refusal));
}

}  // namespace

void MobileSDKInterface::GoURL(const std::string& url) { OpenUrl(url); }

void MobileSDKInterface::ConfirmExit(int) { Loom::QueueOnMainThread(publishingHooks.onKitQuit); }

std::string MobileSDKInterface::GetMacAddress() { return netHooks.uniqueId(); }

// The game waits until the kit's window is there.
void MobileDummySDK::UniPay(const std::string& content) {
    constexpr const char *busy = R"({"open":1})", *free = R"({"open":0})";
    publishingHooks.onKitBusy(busy);
    Loom::QueueOnMainThread([content] {
        publishingHooks.onKitBusy(free);
        StandInPayment::Create(content);
    });
}

void MobileDummySDK::InvokeSDKMethod(int method, const std::string&) {
    if (method == SdkType::ShowGGVideo) AnswerMethod(SdkType::GGVideoCall, "stat", 0, 1);
    if (method == SdkType::BindSVKAccount) AnswerMethod(SdkType::BindAccount, "svkAccountBind", 1, 0);
    if (method == SdkType::BindEmail) AnswerMethod(SdkType::BindAccount, "svkEmailBind", 1, 0);
}

void MobileStubSDK::PreInit() {
    Loom::QueueOnMainThread([] { publishingHooks.onKitReady(R"({"channel":"stand-in"})"); });
}

void MobileStubSDK::LoadAppShop(const std::string& itemIds) {
    static const std::map<std::string, std::string> store = {
        {"diamonds_60", "US$0.99"},     {"diamonds_300", "US$4.99"},    {"diamonds_980", "US$14.99"},
        {"diamonds_1980", "US$29.99"},  {"diamonds_3280", "US$49.99"},  {"diamonds_6480", "US$99.99"},
        {"month_card", "US$4.99"},      {"life_card", "US$9.99"},       {"growth_fund", "US$9.99"},
        {"no_films", "US$6.99"},        {"gift_scrolls", "US$0.99"},    {"gift_royal", "US$4.99"},
        {"gift_hero", "US$9.99"},       {"gift_level", "US$1.99"},      {"promotion_hero", "US$4.99"},
        {"promotion_stars", "US$9.99"}, {"promotion_royal", "US$19.99"}};
    JsonValue prices = JsonValue::Object();
    for (const JsonValue& id : JsonUtility::ToObject(itemIds).GetElements()) {
        const auto found = store.find(id.GetString());
        if (found != store.end()) prices.Add(found->first, JsonValue().Add("price", found->second));
    }
    AnswerAsKit([text = JsonUtility::ToString(prices)](bool isRefused) {
        if (!isRefused) publishingHooks.onKitPrices(text);
    });
}

void MobileStubSDK::Init(int sdkType) { sdkType_ = sdkType; }

void MobileStubSDK::Login() {
    JsonValue account;
    account.Add("userId", "kit_" + GetMacAddress()).Add("userName", "Player").Add("accountType", sdkType_);
    AnswerAsKit([this, account](bool isRefused) {
        isLogined_ = !isRefused;
        publishingHooks.onKitLogin(isRefused ? "" : JsonUtility::ToString(account));
    });
}

void MobileStubSDK::Logout() {
    isLogined_ = false;
    Answer(publishingHooks.onKitLogout, nullptr, nullptr);
}

void MobileSDK::Init() {
    QZDebug::Log("MobileSDK Init");
    if (PlatformMetaData::Instance().IsThirdSDK()) {
        sdk_ = std::make_unique<MobileStubSDK>();
    } else {
        sdk_ = std::make_unique<MobileDummySDK>();
    }
    sdk_->PreInit();
}

}  // namespace lordward
