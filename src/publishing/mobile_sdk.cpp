#include "publishing/mobile_sdk.h"

#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "net/hooks.h"
#include "net/platform_meta_data.h"
#include "net/web_utility.h"
#include "publishing/hooks.h"
#include "publishing/stand_in_payment.h"

namespace lordward {
namespace {

// A kit answers between two frames, never inside the call.
void Answer(void (*hear)(const std::string&), const JsonValue& json) {
    Loom::QueueOnMainThread([hear, text = JsonUtility::ToString(json)] { hear(text); });
}

}  // namespace

void MobileSDKInterface::GoURL(const std::string& url) { OpenUrl(url); }

void MobileSDKInterface::ConfirmExit(int) { Loom::QueueOnMainThread(publishingHooks.onKitQuit); }

std::string MobileSDKInterface::GetMacAddress() { return netHooks.uniqueId(); }

void MobileDummySDK::UniPay(const std::string& content) { StandInPayment::Create(content); }

void MobileStubSDK::Init(int sdkType) { sdkType_ = sdkType; }

void MobileStubSDK::Login() {
    isLogined_ = true;
    JsonValue account;
    account.Add("userId", "kit_" + GetMacAddress()).Add("userName", "Player").Add("accountType", sdkType_);
    Answer(publishingHooks.onKitLogin, account);
}

void MobileStubSDK::Logout() {
    isLogined_ = false;
    Answer(publishingHooks.onKitLogout, JsonValue());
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
