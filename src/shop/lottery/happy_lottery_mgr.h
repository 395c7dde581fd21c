// The happy lottery: the player chooses prizes for a round, and the server hides them under cards.
#pragma once

#include <algorithm>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "ui/items/reward.h"

class HappyLotteryEntity;

namespace lordward {

class JsonValue;

class HappyLotteryMgr : public ISingletonManager<HappyLotteryMgr>, public IBaseManager {
  public:
    using Rows = RowIndex<int, const HappyLotteryEntity*>;

    void Init() override;
    void Clear() override;

    const Rows& GetHappyLotteryConfigs() const { return rows_; }
    // The first reward of a prize; none for an unknown prize.
    Reward PrizeOf(int id) const;
    // How many prizes of a level the player chooses for a round.
    int GetLimitSelectNum(int level) const;

    bool IsLoadInfo() const { return isLoaded_; }
    // What lies under each card: the id of a prize, a number below 0 for nothing, or 0 while only the server
    // knows.
    const std::vector<int>& GetLotteryInfo() const { return cells_; }
    bool IsPickUp(int position) const { return std::ranges::count(opened_, position) > 0; }
    bool IsChooseReward() const { return !chosen_.empty(); }
    int CoveredCount() const;

    bool IsRoundOver() const { return IsChooseReward() && CoveredCount() == 0; }

    // The price of one card, and that of all covered cards; none where the settings have no price.
    static Reward SingleCost();
    Reward CostOfAll() const;

  private:
    void UpdateHappyLotteryInfo(const JsonValue& push);

    Rows rows_;
    std::vector<int> cells_, opened_, chosen_;
    bool isLoaded_ = false;
};

}  // namespace lordward
