// The player's own record: the login fills it, and pushes keep it current.
//
//     if (PlayerInfo::Instance().Level < 10) ...
//
// Diamonds, coins, stamina and experience are items: KnapsackManager has them. Times are the server's, in
// seconds.
#pragma once

#include <atomic>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/settings/activity_settings.h"
#include "engine/core/routine.h"
#include "engine/core/signal.h"
#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

struct UserEntity {
    std::string GpId;  // names the player on the game server and in the settings on this device
    std::string Name;
    int Level = 1;  // always the level that the experience has reached
    std::int64_t Exp = 0;
    std::int64_t CreatedTime = 0;
    int AreaId = 0;
    int Icon = 0;
    std::int64_t MoneyTotal = 0;
    std::int64_t battleSword = 0;
    std::int64_t preBattleSword = 0;  // the battle power before the last change
    int HeadFrame = 0;
};

class PlayerInfo : public ISingletonManager<PlayerInfo>, public UserEntity {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    std::int64_t serverPublishTime = 0;
    std::atomic<std::int64_t> onlineTime = 0;  // also written by the connection's thread
    int continueLoginCount = 0;
    int dailyVipScore = 0;  // gained with today's login; the window that shows it sets it to 0
    int dailyBuyPpCount = 0;
    std::int64_t nextRecoverPpTime = 0;
    std::string currRoomId;  // of the player's team
    std::string inviteCode;
    JsonValue iconFrameTime = nullptr;  // [{"iconFrame", "expireTime"}]
    std::vector<int> headRed;           // new heroes whose head the player hasn't looked at yet
    int SocietyDonationCount = 0;
    std::int64_t nextResetTime = 0;
    std::vector<std::string> boughtIapInfo;
    std::map<int, int> mallStoreInfo;
    std::vector<int> onlineRevRecord;
    std::vector<int> physicPowerTimeRecord;
    std::int64_t nextChatSpeakTime = 0;
    std::vector<PhysicPowerTimeInfo> PhyPowerTimeInfo;  // begin and end of today's stamina gifts
    std::int64_t achieveWeekEndTime = 0;
    int firstGetBuffCard = 0;
    std::vector<int> trialStoryUsedHeroList;
    std::vector<int> unlockIconFrameList;
    int isRecvBeginReward = 0;
    // A feature that shows a result of its own sets this before a request that may raise the level: the
    // level-up is then shown after the greeting windows.
    bool IsDelay = false;
    int buyCoinCount = 0;

    // -1 before the login. A new score brings the level that it has reached; listeners hear of a new level.
    int VipScore() const { return vipScore_; }
    void SetVipScore(int score);
    int VipLevel() const { return vipLevel_; }
    void SetVipLevel(int level);
    Signal<int> VipLevelChangeDel;
    // Fired with the new and the old level, when nothing else is to be shown first.
    Signal<int, int> LevelUpDel;

    // Takes the login data, and hands each part to the feature that it belongs to (see home/data_steps.cpp).
    void NetLoadInfo(const JsonValue& userJson);
    // Takes a push with the data that have changed.
    void PlayerInfoAdd(const JsonValue& push);
    // The total experience has changed: a new level is announced and shown.
    void UpdateExp(std::int64_t totalNum);
    void SetLevel(int level) { Level = level; }
    void Clear();
    // Reports to the channel that the player is back on the second and on the seventh day, once each.
    void CalculateRetained();

    std::int64_t GetNextResetTime() const { return nextResetTime; }
    std::int64_t GetSevenAchieveEndTime() const { return achieveWeekEndTime; }
    std::int64_t GetOnlineTime() const { return onlineTime; }
    bool IsMaxLevel() const;

    // The player's purchases and received rewards.
    bool isFirstRecharge(const std::string& iapId) const;
    int GetStoreBuyedNum(int goodId) const;
    void UpdateStoreBuyedNum(int goodId, int count) { mallStoreInfo[goodId] = count; }
    bool IsGotOnlineRewardById(int id) const;
    const std::vector<int>& GetOnlineRewardList() const { return onlineRevRecord; }

    // When a head frame expires; -1: never, -2: not known.
    std::int64_t LimitTime(int frameId) const;
    bool IsUnlockIconFrame(int frameId) const;
    bool IsCanSpeekWithTip() const;

    // Buying coins for diamonds, a few times a day. Without a price there is no purchase.
    bool IsHaveBuyCoinCount() const;
    int GetBuyCoinResidueCount() const;
    int GetBuyCoinCostDiamond() const;
    int GetBuyCoinGetCoinNum() const;
    void SendBuyCoinMsg(NetDelegate success, NetDelegate fail);

    // The new name comes back with a push. A name that is too short or too long isn't sent; isChangeName
    // chooses what the player is told then.
    void SendChangeNameMsg(const std::string& name, NetDelegate success, bool isChangeName);
    void SendChangeHeadMsg(int icon, int iconFrame, NetDelegate success, NetDelegate fail);
    void SendGiftMsg(const std::string& code, NetDelegate success, NetDelegate fail);

  private:
    int vipScore_ = -1;
    int vipLevel_ = -1;
};

}  // namespace lordward
