// The publishing kit: the program that a channel wraps around the client for its accounts, its payments and
// its statistics. The client calls the kit only through this class; the kit answers through PublishingHooks.
#pragma once

#include <memory>
#include <string>

namespace lordward {

// The functions of a kit. Here they do nothing: a kit overrides those that it supports.
class MobileSDKInterface {
  public:
    virtual ~MobileSDKInterface() = default;

    virtual void PreInit() {}
    virtual void Init(int /*sdkType*/) {}
    // Calls a method of the kit by its number (SdkType); the text holds the arguments.
    virtual void InvokeSDKMethod(int /*method*/, const std::string& /*content*/) {}

    virtual void Login() {}
    virtual void Logout() {}
    virtual void SetLoginState(bool /*isLogin*/) {}
    virtual bool IsLogined() { return false; }
    virtual bool IsSupportLogout() { return true; }

    virtual void UniPay(const std::string& /*content*/) {}
    virtual void Pay(const std::string& /*orderId*/, const std::string& /*itemId*/) {}
    virtual void PayConfirm(const std::string& /*orderId*/, const std::string& /*itemId*/, double /*price*/,
                            const std::string& /*extra*/) {}
    // Asks for the store's prices of items, a JSON array of their ids.
    virtual void LoadAppShop(const std::string& /*itemIds*/) {}

    virtual void Stat(int /*statistic*/, const std::string& /*content*/) {}
    virtual void SetDebugMode() {}

    virtual void GoURL(const std::string& url);
    virtual void RateApp() {}
    virtual void ConfirmExit(int isExit);
    virtual void Exit() {}
    virtual void SavePhoto(const std::string& /*path*/) {}

    virtual std::string GetPushToken() { return ""; }
    virtual std::string GetMacAddress();
    virtual std::string GetThirdChannel() { return ""; }
};

// Takes the place of a kit in builds without one: payments and films are only simulated, and an e-mail
// address is bound as an account of this game's own. The build record says how this kit answers.
class MobileDummySDK : public MobileSDKInterface {
  public:
    void UniPay(const std::string& content) override;
    void InvokeSDKMethod(int method, const std::string& content) override;
};

// Stands in for the kits, none of which can come with the source: it logs every player in with an account of
// its own, and simulates bindings.
class MobileStubSDK : public MobileDummySDK {
  public:
    void PreInit() override;
    void Init(int sdkType) override;
    void InvokeSDKMethod(int method, const std::string& content) override;
    void Login() override;
    void Logout() override;
    bool IsLogined() override { return isLogined_; }
    void LoadAppShop(const std::string& itemIds) override;

  private:
    int sdkType_ = 0;
    bool isLogined_ = false;
};

// The kit of this build.
class MobileSDK {
  public:
    static void Init();
    static bool IsInit() { return sdk_ != nullptr; }

    static void InitSDK(int sdkType) { sdk_->Init(sdkType); }
    static void InvokeSDKMethod(int method, const std::string& content) {
        sdk_->InvokeSDKMethod(method, content);
    }
    static void Login() { sdk_->Login(); }
    static void Logout() { sdk_->Logout(); }
    static void SetLoginState(bool isLogin) { sdk_->SetLoginState(isLogin); }
    static bool IsLogined() { return sdk_->IsLogined(); }
    static bool IsSupportLogout() { return sdk_->IsSupportLogout(); }
    static void UniPay(const std::string& content) { sdk_->UniPay(content); }
    static void PayConfirm(const std::string& orderId, const std::string& itemId, double price,
                           const std::string& extra) {
        sdk_->PayConfirm(orderId, itemId, price, extra);
    }
    static void LoadAppShop(const std::string& itemIds) { sdk_->LoadAppShop(itemIds); }
    static void Stat(int statistic, const std::string& content) { sdk_->Stat(statistic, content); }
    static void GoURL(const std::string& url) { sdk_->GoURL(url); }
    static void RateApp() { sdk_->RateApp(); }
    static void ConfirmExit(bool isExit) { sdk_->ConfirmExit(isExit ? 1 : 0); }
    static void Exit() { sdk_->Exit(); }
    static void SavePhoto(const std::string& path) { sdk_->SavePhoto(path); }
    static std::string GetPushToken() { return sdk_->GetPushToken(); }

  private:
    static inline std::unique_ptr<MobileSDKInterface> sdk_;
};

}  // namespace lordward
