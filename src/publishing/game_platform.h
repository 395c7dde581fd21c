// The publishing edition of this build: which one it is, and how it logs in and out, pays, and names its
// channel. The device's own functions are called through MobileSDK.
#pragma once

#include <map>
#include <string>

#include "net/platform_meta_data.h"
#include "publishing/edition.h"

namespace lordward {

class JsonValue;

// Something that a player pays for.
struct PaidGoods {
    std::string iapId;
    std::string name;
    float price = 0;
    int type = 0;
    int money = 0;
    int payType = 0;
};

class GamePlatform {
  public:
    enum class Store { third = 0, ios = 1, play = 2, weixin = 3 };

    static GamePlatform& GetInstance();
    // Called once, at start-up, before anything else uses the kit.
    void Init();

    static PlatformType GetPlatformType() {
        return static_cast<PlatformType>(PlatformMetaData::Instance().platformType);
    }
    static bool IsTolvar() { return Edition::Is(PlatformType::Tolvar); }
    static bool IsHalvek() { return Edition::Is(Edition::publishers); }
    static bool IsHalvekYQ() { return Edition::Is(PlatformType::HalvekYQ); }
    static bool IsYYB() { return Edition::Is(PlatformType::Yyb); }
    static bool IsSelvora() { return Edition::Is(PlatformType::Selvora); }
    static bool IsGuoneiQuick() { return Edition::Is(Edition::quick); }
    static bool IsGuoneiMajia() { return Edition::Is(PlatformType::GuoNeiMajia); }
    static bool IsHalvekBT() { return Edition::Is(PlatformType::HalvekBT); }
    static bool IsHalvekQQGame() { return Edition::Is(PlatformType::HalvekQQGame); }
    static bool IsHalvekSteam() { return Edition::Is(PlatformType::HalvekSteam); }
    static bool IsHalvek360Game() { return Edition::Is(PlatformType::Halvek360); }
    static bool IsPc() { return Edition::Is(Edition::pc); }
    static bool IsHalvekIOSQuick() { return Edition::Is(PlatformType::HalvekIOS); }
    static bool IsHalvekCW() { return Edition::Is(Edition::partners); }
    static bool IsHalvekYY() { return Edition::Is(Edition::yy); }
    static bool IsHalvekYYIOSQuick() { return Edition::Is(PlatformType::HalvekYYIOS); }
    static bool IsHalvekZeroPointOne() { return Edition::Is(Edition::zeroPointOne); }
    static bool IsHalvekTondel() { return Edition::Is(Edition::tondel); }
    static bool IsHalvekVarsk() { return Edition::Is(Edition::varsk); }
    static bool IsHalvekCorvane() { return Edition::Is(Edition::corvane); }
    static bool IsHalvekPlessa() { return Edition::Is(Edition::plessa); }
    static bool IsDravinQuick() { return Edition::Is(PlatformType::DravinQuick); }
    static bool IsOstrel() { return Edition::Is(PlatformType::Ostrel); }
    static bool IsQZOversea() { return Edition::Is(PlatformType::QZOverseas); }
    static bool IsPemrick() { return Edition::Is(PlatformType::Pemrick); }

    // Opens the edition's login. When it ends, the login manager goes on.
    void Login();
    void Logout();
    bool IsLogined();
    void SetLoginState(bool isLogin);
    static int GetAccountType();

    // Starts a payment; `order` is the server's answer to the order.
    void UniPay(const JsonValue& order, const PaidGoods& goods);
    // Tells the kit that the server has credited the payment.
    void PayConfirm(const std::string& orderId, const std::string& itemId, double price,
                    const std::string& extra);

    void Stat(int statistic, const std::string& content);
    void RateApp();
    void GoToURL(const std::string& url);
    std::string GetPushToken();
    void ConfirmExit(bool isExit);
    void Exit();
    void SavePhoto(const std::string& path);
    bool IsSupportLogout();
    void RestartGame();
    void LoginGameCenter();
    // Shows the user agreement or the privacy policy, by the key of its link.
    void UserPrivacy(const std::string& key);

    // The channel of this build, sent with every request.
    std::string GetChannelName() const;
    // Sets the channel that the kit has named.
    void SetChannel(const std::string& channel) { tempChannel = channel; }
    int GetStoreValue() const { return static_cast<int>(Store::play); }
    std::string GetStoreId() const { return "play"; }
    std::string GetDevice() const { return GetStoreId(); }

    // A price in the edition's currency, and the store's own text for an item, or nothing.
    std::string GetDefaultPrice(const std::string& price) const;
    std::string GetDefaultPrice(float price) const;
    void AddShopLocalizedPrice(const std::string& itemId, const std::string& price);
    std::string GetLocalizedPrice(const std::string& itemId) const;

    void SetInitSDK(bool isInit) { isInitSDK = isInit; }
    bool IsInitSDK() const { return isInitSDK; }
    // Whether the screen may go dark while nobody touches it.
    void EnableLockScreen(bool enable);

    std::string idfa;
    // Answers of the version check: the channel, and the address for advertisement reports.
    std::string serverChannel;
    std::string iosAdUrl;
    // The balancer's address, looked up where the edition needs that.
    std::string tempServerIp;

  private:
    void ChangeIpAddress();

    bool isInitSDK = true;
    std::string tempChannel;
    std::map<std::string, std::string> mShopLocalizedPrice;
};

}  // namespace lordward
