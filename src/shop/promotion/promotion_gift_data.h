// Packs that are cheaper for a time.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"

namespace lordward {

struct PromotionGiftItemData {
    bool IsForDiamonds() const { return PromotionType == 0; }
    bool IsSoldOut() const { return LimitCount > 0 && BoughtCount >= LimitCount; }

    std::vector<Reward> rewardInfo;  // the first reward gives the pack its icon
    int PromotionType = 0;
    int PromotionMoney = 0;            // diamonds
    std::string PromotionPrice;        // the store's name of the good as which the pack is sold for money
    int CostMoney = 0, CostPrice = 0;  // prices in percent of the full price
    int GoodType = 0;
    int LimitCount = 0, BoughtCount = 0;  // 0: without a limit
    bool isDaily = false;
};

class PromotionGiftData : public ISingletonManager<PromotionGiftData>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    void Load() const;
    bool IsOpen() const;
    std::int64_t EndTime() const { return endTime_; }
    const std::vector<PromotionGiftItemData>& Items() const { return items_; }
    const PromotionGiftItemData* GetItem(int goodType) const;
    // Buys a pack for diamonds.
    void BuyPromotionGift(int goodType);

  private:
    void OnLoaded(const JsonValue& push);
    void OnTimes(const JsonValue& times);

    std::int64_t beginTime_ = 0, endTime_ = 0;
    std::vector<PromotionGiftItemData> items_;
};

}  // namespace lordward
