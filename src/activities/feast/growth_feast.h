// The growth feast: levels that cost feast points, each with a free reward, and others for players who have
// recharged enough.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "config/row_index.h"
#include "foundation/system_delegate.h"

class FeatLevelEntity;
class GrowthFeastEntity;

namespace lordward {

class GrowthFeast {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Rows = std::vector<const GrowthFeastEntity*>;

    static constexpr int feastPoints = 10035;  // id of the item

    int featLevel = 0;

    // The rewards of each level, in the order of the table.
    const RowIndex<int, Rows>& GetFeastDict() const { return levels_; }
    // The points for the next level; 0 at the last one.
    std::int64_t GetFeastUpValue() const;
    std::int64_t GetRechargeNum() const;
    bool IsRecharge(int target) const { return GetRechargeNum() >= target; }
    bool IsFeastRewardRecv(const GrowthFeastEntity& row) const;
    bool CanTake(const GrowthFeastEntity& row) const;
    // How many rewards need this recharge at the levels that the player has reached.
    int GetUnlockGetItemNum(int target) const;

    void LevelUp(NetDelegate success);
    void TakeReward(const GrowthFeastEntity& row, NetDelegate success);
    bool IsGrowFeastRed() const;

  protected:
    void Init();
    void Clear();
    void UpdateInfo(const JsonValue& user);

  private:
    RowIndex<int, Rows> levels_;
    std::vector<const FeatLevelEntity*> costs_;
    std::map<int, std::vector<int>> taken_;  // targets of the taken rewards, by level
};

}  // namespace lordward
