// The conditions and the rewards of VIP levels.
#pragma once

#include <map>
#include <vector>

class VipItemEntity;
class VipLevelEntity;

namespace lordward {

class JsonValue;

class VipLevels {
  public:
    // The privileges that are a number of times a day.
    enum Privilege { ResetStoryFights = 3, BuyStamina = 6, BuyCoins = 7, RefreshTavern = 8 };
    using Privileges = std::map<int, const VipItemEntity*>;

    // 0 for a score below that of the first row.
    int GetPlayerVipLvByScore(int score) const;
    int GetPlayerVipLvScoreByLv(int level) const;
    const std::map<int, const VipLevelEntity*>& GetPlayerVipLevelConfigDic() const { return vipLevels_; }
    int GetVipLevelCount() const { return static_cast<int>(vipLevels_.size()); }
    // None for an unknown level.
    const VipLevelEntity* GetVipLevelGift(int level) const;

    // The privileges of a level by their kind; none for a level without privileges.
    const Privileges& GetVipLevelItems(int level) const;
    // The value of a privilege at the player's VIP level; 0 when that level doesn't have it.
    int GetVipItemValue(int privilege) const;
    int GetBuyPpCount() const { return GetVipItemValue(BuyStamina); }
    int GetBuyCoinCount() const { return GetVipItemValue(BuyCoins); }
    int GetBarTaskRefreshCount() const { return GetVipItemValue(RefreshTavern); }

    // Whether the player can pay for the gift of a VIP level that he has; CheckVipGiftBuy updates this.
    bool VipLevelGiftBuy() const { return canBuyGift_; }
    void CheckVipGiftBuy();
    // Called when the player has looked at the gift.
    void ClearVipGiftBuy() { canBuyGift_ = false; }
    bool IsBuyVipReward(int level) const;
    void AddVipLevelRewardRecord(int level);
    void LoadVipLevelRewardRecord(const JsonValue& json);

  protected:
    void Init();
    void Clear();

  private:
    std::map<int, const VipLevelEntity*> vipLevels_;
    std::map<int, Privileges> privileges_;
    std::vector<int> boughtGifts_;
    bool canBuyGift_ = false;
};

}  // namespace lordward
