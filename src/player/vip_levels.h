// What VIP levels ask for and give.
#pragma once

#include <map>
#include <vector>

class VipItemEntity;
class VipLevelEntity;

namespace lordward {

class JsonValue;

class VipLevels {
  public:
    // The privileges that are counts of a day.
    enum Privilege { ResetStoryFights = 3, BuyStamina = 6, BuyCoins = 7, RefreshTavern = 8 };
    using Privileges = std::map<int, const VipItemEntity*>;

    // Below the first row's score: 0.
    int GetPlayerVipLvByScore(int score) const;
    int GetPlayerVipLvScoreByLv(int level) const;
    const std::map<int, const VipLevelEntity*>& GetPlayerVipLevelConfigDic() const { return vipLevels_; }
    int GetVipLevelCount() const { return static_cast<int>(vipLevels_.size()); }
    // None for an unknown level.
    const VipLevelEntity* GetVipLevelGift(int level) const;

    // By their kind; none for a level that has none.
    const Privileges& GetVipLevelItems(int level) const;
    // At the player's VIP level; 0 when it hasn't got the privilege.
    int GetVipItemValue(int privilege) const;
    int GetBuyPpCount() const { return GetVipItemValue(BuyStamina); }
    int GetBuyCoinCount() const { return GetVipItemValue(BuyCoins); }
    int GetBarTaskRefreshCount() const { return GetVipItemValue(RefreshTavern); }

    // Whether the player can pay for the gift of a VIP level that he has; CheckVipGiftBuy finds it out.
    bool VipLevelGiftBuy() const { return canBuyGift_; }
    void CheckVipGiftBuy();
    // The player has looked.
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
