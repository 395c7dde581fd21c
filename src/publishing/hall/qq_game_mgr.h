#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/singleton_manager.h"
#include "publishing/hall/game_hall.h"

namespace lordward {

// A membership of the game hall, of this player or of one in a list.
struct HallMembership {
    // Reads what the server tells of a player under "qqAccountInfo".
    static HallMembership Of(const JsonValue& account);

    int level = 0;
    bool isMember = false, isYearly = false, isSuper = false;
};

// The edition for the game hall on PCs. In the other editions these functions do nothing.
class QQGameMgr : public ISingletonManager<QQGameMgr> {
  public:
    // Reads the arguments that the hall has put on the command line, and connects to the hall.
    void Start(const std::vector<std::string>& launcher);

    // Both functions show windows of the hall.
    void OpenBlueVip();
    void Pay(const std::string& goodsTokenUrl);
    void OpenWebsite();

    // Reports a statistic (SdkType) to the hall, if the hall wants it.
    void UpLoadDataToQQGame(int statistic);
    // Tells the platform server which account plays; the answer brings the gifts of the membership.
    void UpdateBlueInfo();

    // Whether the window may close at once; asks the player if not.
    static bool WantsToQuit();

    const HallMembership& Membership() const { return membership_; }
    // The account that pays for the hall's orders; it holds secrets and must never be logged.
    const HallArguments& Account() const { return account_; }
    // Adds the hall's account to a request to the game server.
    void AddAccount(JsonValue& fields) const;

  private:
    static void FindOwnAddress();
    void Login(SystemDelegate::VoidDelegate onRead);
    void OnHallMessageReceived(const std::string& message);
    void Ask(const char* command, const JsonValue& param);
    JsonValue CreateReport(int action) const;

    std::unique_ptr<GameHall> hall_;
    HallArguments account_;
    HallMembership membership_;
    std::string ownAddress_;  // address of this machine, for the reports; empty until it is found
};

}  // namespace lordward
