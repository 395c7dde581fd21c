/*
 * Carries out what differs between publishing editions: starting the kit, login and logout,
 * payments, legal pages, channel names and prices. It asks the edition table which rules apply,
 * SessionManager about the account, and passes device work on to MobileSDK. One shared object
 * keeps the channel names, the localized prices and the looked-up address.
 */
#include "publishing/game_platform.h"

#include "config/global_config.h"
#include "engine/app/device.h"
#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "foundation/qz_debug.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "net/session_manager.h"
#include "net/web_utility.h"
#include "publishing/ad_report.h"
#include "publishing/hall/qq_game_mgr.h"
#include "publishing/hooks.h"
#include "publishing/kit_login.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "publishing/stat_manager.h"

namespace lordward {

GamePlatform& GamePlatform::GetInstance() {
    static GamePlatform instance;
    return instance;
}

void GamePlatform::Init() {
    MobileSDK::Init();
    const PlatformMetaData& build = PlatformMetaData::Instance();
    if (build.IsThirdSDK()) MobileSDK::InitSDK(build.SdkType);
    if (IsQZOversea()) ChangeIpAddress();
}

// The name service may be slow: until it has answered, requests use the balancer's name instead of its
// address.
void GamePlatform::ChangeIpAddress() {
    Loom::RunAsync([host = PlatformMetaData::Instance().slbHost] {
        // The lookup stands in the capture, so it runs in the background task. Inside the inner
        // body it would block the main thread, which is only meant to store the result.
        Loom::QueueOnMainThread([address = NetReceiveManager::GetIpAddress(host)] {
            QZDebug::Log("tempServerIp:" + address);
            GetInstance().tempServerIp = address;
        });
    });
}

// Some editions let the player choose a way to log in, unless a login is remembered.
void GamePlatform::Login() {
    if (!publishingHooks.offerLogin()) return;
    const bool isKnown = SessionManager::GetInstance().HasLoginId();
    // The order of the cases matters. A build without a third-party kit gets its own login
    // whatever its edition. YYB opens its panel even for a known player, while Ravo and the
    // overseas edition do so only for an unknown one and otherwise go on to the kit.
    if (!PlatformMetaData::Instance().IsThirdSDK()) {
        publishingHooks.openAccountLogin();
    } else if (IsYYB()) {
        UIComponent::Create<KitLoginPanel>("TencentLoginPanel");
    } else if (GetPlatformType() == PlatformType::Ravo && !isKnown) {
        UIComponent::Create<KitLoginPanel>("HandLoginPanel");
    } else if (IsQZOversea() && !isKnown) {
        publishingHooks.openOverseasLogin();
    } else {
        MobileSDK::Login();
    }
}

void GamePlatform::Logout() {
    SessionManager& session = SessionManager::GetInstance();
    // Read before the session is cleared, so that it describes the login that is ending.
    const bool isGuest = session.GetAccountType() == SdkType::QuickGame;
    session.ClearSession();
    session.Save();
    // An overseas guest skips the kit's logout and is offered a login at once, as in a build
    // without a kit.
    if (PlatformMetaData::Instance().IsThirdSDK() && !(IsQZOversea() && isGuest)) {
        MobileSDK::Logout();
    } else {
        Login();
    }
}

// The session's third id decides in a build without a kit and in the overseas edition; elsewhere
// the kit itself answers.
bool GamePlatform::IsLogined() {
    if (!PlatformMetaData::Instance().IsThirdSDK()) return SessionManager::GetInstance().HasThirdId();
    if (!IsQZOversea()) return MobileSDK::IsLogined();
    if (!SessionManager::GetInstance().HasThirdId()) return false;
    // The question has a side effect: the kit is started for the account type in the session,
    // which may differ from the type of the build that Init has used.
    MobileSDK::InitSDK(GetAccountType());
    return true;
}

void GamePlatform::SetLoginState(bool isLogin) { MobileSDK::SetLoginState(isLogin); }

int GamePlatform::GetAccountType() { return SessionManager::GetInstance().GetAccountType(); }

void GamePlatform::UniPay(const JsonValue& order, const PaidGoods& goods) {
    // The hall's payment needs payUrl from the order, so without it nothing is started. The caller
    // isn't told in either case.
    if (IsHalvek360Game() || (IsHalvekQQGame() && !order.HasKey("payUrl"))) return;
    JsonValue payment;
    // The server's fields go in before those of the goods. An order that isn't an object adds
    // none.
    if (order.IsObject()) {
        for (const auto& [key, value] : order.GetDictionary()) payment.Add(key.TextView(), value);
    }
    payment.Add("itemId", goods.iapId)
        .Add("itemName", goods.name)
        .Add("price", goods.price)
        .Add("type", goods.type)
        .Add("money", goods.money)
        .Add("payType", goods.payType);
    StatManager::AddAccount(payment);
    publishingHooks.addRole(payment);
    payment.Add("roleCTime", GameManager::Instance().GetCurrentTime());
    // The hall gets only the order's payUrl; the payment put together above goes to the kit alone,
    // as JSON text.
    if (IsHalvekQQGame()) return QQGameMgr::Instance().Pay(order.Get("payUrl").GetString());
    MobileSDK::UniPay(JsonUtility::ToString(payment));
}

void GamePlatform::PayConfirm(const std::string& orderId, const std::string& itemId, double price,
                              const std::string& extra) {
    // The price is in whole units here, because the report multiplies it by 100 itself.
    if (IsGuoneiQuick()) IOSADWebRequest::CallBackAdPayConfirm(price);
    MobileSDK::PayConfirm(orderId, itemId, price, extra);
}

void GamePlatform::Stat(int statistic, const std::string& content) { MobileSDK::Stat(statistic, content); }
void GamePlatform::RateApp() { MobileSDK::RateApp(); }
void GamePlatform::GoToURL(const std::string& url) { MobileSDK::GoURL(url); }
std::string GamePlatform::GetPushToken() { return MobileSDK::GetPushToken(); }
void GamePlatform::ConfirmExit(bool isExit) { MobileSDK::ConfirmExit(isExit); }
void GamePlatform::Exit() { MobileSDK::Exit(); }
void GamePlatform::SavePhoto(const std::string& path) { MobileSDK::SavePhoto(path); }
bool GamePlatform::IsSupportLogout() { return MobileSDK::IsSupportLogout(); }
void GamePlatform::RestartGame() { MobileSDK::InvokeSDKMethod(SdkType::SystemRestartGame, ""); }
void GamePlatform::LoginGameCenter() { MobileSDK::InvokeSDKMethod(SdkType::GameCenter, ""); }

// Some editions have web pages of their own, if their build names them; otherwise the kit shows its pages.
void GamePlatform::UserPrivacy(const std::string& key) {
    // The key that ends in 5 means the user agreement, although its name speaks of privacy; the
    // one that ends in 6 means the privacy policy. Other keys do nothing.
    const bool isAgreement = key == "privacy_policy_content5";
    if (!isAgreement && key != "privacy_policy_content6") return;
    const PlatformMetaData& build = PlatformMetaData::Instance();
    // Plessa belongs to the zeroPointOne family, so it has to be excluded first. Tondel therefore
    // uses the A pages, and Plessa the B pages.
    const bool isA = !IsHalvekPlessa() && (IsHalvekYY() || IsHalvekZeroPointOne());
    const std::string& agreement = isA ? build.userAgreementPageA : build.userAgreementPageB;
    const std::string& privacy = isA ? build.privacyPageA : build.privacyPageB;
    const std::string& page = isAgreement ? agreement : privacy;
    if (IsHalvekCW() && !page.empty()) return (void)OpenUrl(page);
    MobileSDK::InvokeSDKMethod(isAgreement ? SdkType::UserAgreementState : SdkType::PrivacyAgreementState,
                               "");
}

// The server's channel wins over all others. The kit's name counts only in a build marked as
// special and only once it is set; otherwise the build's own name is used.
std::string GamePlatform::GetChannelName() const {
    if (!serverChannel.empty()) return serverChannel;
    const PlatformMetaData::BuildConfig& config = PlatformMetaData::Instance().buildConfig;
    return config.isSpecialChannel && !tempChannel.empty() ? tempChannel : config.channelName;
}

std::string GamePlatform::GetDefaultPrice(const std::string& price) const {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return FormatText(IsSelvora() ? settings.priceUnitNormal : settings.priceUnitChina, price);
}

std::string GamePlatform::GetDefaultPrice(float price) const {
    return GetDefaultPrice(FormatText("{0}", price));
}

// A later price for the same item replaces the earlier one.
void GamePlatform::AddShopLocalizedPrice(const std::string& itemId, const std::string& price) {
    mShopLocalizedPrice[itemId] = price;
}

// Uses find because the index operator would insert an empty entry for an unknown item, which a
// const method can't do.
std::string GamePlatform::GetLocalizedPrice(const std::string& itemId) const {
    const auto found = mShopLocalizedPrice.find(itemId);
    return found == mShopLocalizedPrice.end() ? "" : found->second;
}

void GamePlatform::EnableLockScreen(bool enable) { Device::LetScreenSleep(enable); }

}  // namespace lordward
