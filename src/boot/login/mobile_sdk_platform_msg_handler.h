// The messages of the publishing kit to the client: each message is a method with one text, JSON or empty.
// The kit calls them between frames, on the main thread.
#pragma once

#include <string>

#include "foundation/json_value.h"
#include "net/lasting_component.h"

namespace lordward {

class ConfirmDlg;

class MobileSDKPlatformMsgHandler : public LastingComponent<MobileSDKPlatformMsgHandler> {
  public:
    static constexpr int MAX_TOLVAR_PAY_RETRY_COUNT = 10;
    static constexpr float TOLVAR_PAY_RETRY_TIME_STEP = 10;
    static constexpr int CMD_CONFIRM_EXIT = 10001;

    void kSDKInitFinishNotification(const std::string& text);
    // The kit's login has ended; without a payload the player hasn't logged in.
    void kLoginNotification(const std::string& text);
    // The kit has logged the player out.
    void kLeavePlatformNotification(const std::string& text);
    void kSessionInvalidNotification(const std::string& text);
    // Results of the kit's methods; "cmd" holds the method's number.
    void kResultNotification(const std::string& text);

    // A store has sold something: sends the receipt to the platform server.
    void kTolvarPaySuccessNotification(const std::string& text);
    // Sends the receipts that the server hasn't taken in earlier runs, once each. Called when a player has
    // logged in.
    void SendOpenReceipts();
    void kThirdPaySuccessNotification(const std::string& text);
    // The kit has opened its payment windows, or closed them.
    void kSwitchWaitLayerNotification(const std::string& text);
    void kLoadAppShopNotification(const std::string& text);

    void kNdGameCenterExit();

  private:
    void OnOverseasLogin(const JsonValue& account);
    void OnKitLogin(const JsonValue& account);
    void SendReceipt(const JsonValue& receipt, int sendsLeft);
    void OnReceiptRefused(const JsonValue& receipt, int sendsLeft);

    Ref<ConfirmDlg> exitConfirmDlg_;
};

}  // namespace lordward
