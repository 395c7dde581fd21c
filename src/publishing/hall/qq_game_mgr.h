#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/singleton_manager.h"
#include "publishing/hall/game_hall.h"

namespace lordward {

// A membership of the game hall, the player's own or of whom a list shows.
struct HallMembership {
    // Out of what the server tells of a player under "qqAccountInfo".
    static HallMembership Of(const JsonValue& account);

    int level = 0;
    bool isMember = false, isYearly = false, isSuper = false;
};

// The edition for the game hall on PCs. The others have none of this: here nothing happens then.
class QQGameMgr : public ISingletonManager<QQGameMgr> {
  public:
    // With the words that the hall has put on the command line.
    void Start(const std::vector<std::string>& launcher);

    // Both show windows of the hall.
    void OpenBlueVip();
    void Pay(const std::string& goodsTokenUrl);
    void OpenWebsite();

    // Reports the statistics (SdkType) that the hall wants to hear of.
    void UpLoadDataToQQGame(int statistic);
    // Tells the platform server who plays, which brings the gifts of the membership.
    void UpdateBlueInfo();

    // Whether the window may close at once; asks the player if not.
    static bool WantsToQuit();

    const HallMembership& Membership() const { return membership_; }
    // What pays the hall's orders; never to be logged.
    const HallArguments& Account() const { return account_; }
    // Tells the game server, too, which account of the hall is logged in.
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
    std::string ownAddress_;  // of this machine, for the reports; empty until it is found
};

}  // namespace lordward
