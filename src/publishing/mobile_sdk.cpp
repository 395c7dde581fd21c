#include "publishing/mobile_sdk.h"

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

void MobileDummySDK::UniPay(const std::string& content) { StandInPayment::Create(content); }

void MobileDummySDK::InvokeSDKMethod(int method, const std::string&) {
    if (method == SdkType::ShowGGVideo) AnswerMethod(SdkType::GGVideoCall, "stat", 0, 1);
    if (method == SdkType::BindSVKAccount) AnswerMethod(SdkType::BindAccount, "svkAccountBind", 1, 0);
    if (method == SdkType::BindEmail) AnswerMethod(SdkType::BindAccount, "svkEmailBind", 1, 0);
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
