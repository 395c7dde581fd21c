/*
 * Answers login, logout and exit requests on the spot, without asking an outside service. The
 * answers go as JSON text to the message handler, through the main thread's queue. MobileSDK::Init
 * has to run first, because it creates the kit that sdk_ holds.
 */
#include "boot/publishing/mobile_sdk.h"

#include "boot/publishing/mobile_sdk_platform_msg_handler.h"
#include "boot/startup/application_manager.h"
#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "net/platform_meta_data.h"
#include "net/web_utility.h"

namespace lordward {
namespace {

// A kit answers between two frames, never inside the call.
void Answer(void (MobileSDKPlatformMsgHandler::*message)(const std::string&), const JsonValue& json) {
    // The text is made now and owned by the queued job, because json may be gone when the job
    // runs.
    Loom::QueueOnMainThread([message, text = JsonUtility::ToString(json)] {
        (MobileSDKPlatformMsgHandler::Instance().*message)(text);
    });
}

}  // namespace

void MobileSDKInterface::GoURL(const std::string& url) { OpenUrl(url); }

// Nobody is asked here: the exit counts as confirmed at once, whatever the argument.
void MobileSDKInterface::ConfirmExit(int) {
    JsonValue result;
    result.Add("cmd", MobileSDKPlatformMsgHandler::CMD_CONFIRM_EXIT);
    Answer(&MobileSDKPlatformMsgHandler::kResultNotification, result);
}

std::string MobileSDKInterface::GetMacAddress() { return ApplicationManager::Instance().GetUniqueId(); }

void MobileStubSDK::Init(int sdkType) { sdkType_ = sdkType; }

void MobileStubSDK::Login() {
    isLogined_ = true;
    JsonValue account;
    // The account follows from the installation's identifier, so logging in again gives the same
    // user. An identifier "abc" becomes "kit_abc".
    account.Add("userId", "kit_" + GetMacAddress()).Add("userName", "Player").Add("accountType", sdkType_);
    Answer(&MobileSDKPlatformMsgHandler::kLoginNotification, account);
}

void MobileStubSDK::Logout() {
    isLogined_ = false;
    Answer(&MobileSDKPlatformMsgHandler::kLeavePlatformNotification, JsonValue());
}

void MobileSDK::Init() {
    QZDebug::Log("MobileSDK Init");
    if (PlatformMetaData::Instance().IsThirdSDK()) {
        sdk_ = std::make_unique<MobileStubSDK>();
    } else {
        sdk_ = std::make_unique<MobileDummySDK>();
    }
    // PreInit runs on whichever kit was chosen, before anything else is asked of it here.
    sdk_->PreInit();
}

}  // namespace lordward
