#pragma once

#include <map>
#include <set>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"

class BlueVipLevelRewardEntity;

namespace lordward {

class JsonValue;

// The gifts of the game hall: for its members, and for all its players. The server remembers which gifts were
// taken.
class QQGameBlueGiftMgr : public ISingletonManager<QQGameBlueGiftMgr>, public IBaseManager {
  public:
    enum RewardType { MemberLevel = 1, MemberDay, HallLevel };
    enum Membership { Ordinary = 1, Super, Yearly };

    void Init() override;
    void Clear() override;
    // Takes the data of the login and of every later change.
    void UpdateBlueInfo(const JsonValue& json);

    // The rows of a type in the order in which they are shown: the levels whose gift was taken come last.
    std::vector<const BlueVipLevelRewardEntity*> GetEntitysByType(int type) const;
    const BlueVipLevelRewardEntity* GetEntity(int type, int level) const;

    struct Taken {
        bool recvNewPlayerGift = false;
        std::set<int> growthGiftInfo;   // levels whose gift was taken
        std::set<int> blueVipHeroInfo;  // heroes of the membership that were taken
    };
    // None until the server has sent it.
    const Taken* BlueVipInfo() const { return isBlueKnown_ ? &blueVipInfo_ : nullptr; }
    const Taken* HallInfo() const { return isHallKnown_ ? &hallInfo_ : nullptr; }
    bool IsLevelTaken(int type, int level) const;
    bool IsDayGiftTaken(int membership) const { return dailyGifts_.contains(membership); }
    bool qqHallDailyGiftRecved = false;

    // Whether there is a gift to take now.
    bool IsNewPlayerGiftRed() const;
    bool IsGrowthGiftRed() const;
    bool IsDayGiftRed() const;
    bool IsBlueHeroRed() const;
    bool IsRed() const;
    bool IsQQGamePrivilegeNewPlayerGiftRed() const;
    bool IsQQGamePrivilegeDayGiftRed() const { return !qqHallDailyGiftRecved; }
    bool IsQQGamePrivilegeGrowthGiftRed() const { return IsLevelGiftDue(HallLevel); }
    bool IsQQGamePrivilegeRed() const;

    // Whether the player has a kind of the hall's membership.
    static bool Has(int membership);

  private:
    bool IsLevelGiftDue(int type) const;

    RowIndex<std::pair<int, int>, const BlueVipLevelRewardEntity*> rows_;
    Taken blueVipInfo_, hallInfo_;
    bool isBlueKnown_ = false, isHallKnown_ = false;
    std::set<int> dailyGifts_;
};

}  // namespace lordward
