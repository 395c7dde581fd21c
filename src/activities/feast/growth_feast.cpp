/*
 * Keeps the player's place in the growth feast and works out which rewards can be taken. Init
 * groups the config rows by level and UpdateInfo adds what the server tells of the player; the
 * queries then join both with the recharge total held by TaskManager. LevelUp and TakeReward send
 * requests and leave featLevel and taken_ as they are, so a change shows once UpdateInfo has read
 * new data.
 */
#include "activities/feast/growth_feast.h"

#include <algorithm>
#include <sstream>

#include "activities/records/take.h"
#include "activities/task_manager.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "game_config_feat_level.pb.h"
#include "game_config_growth_feast.pb.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/activities.h"

namespace lordward {

void GrowthFeast::Init() {
    // levels_ and costs_ hold pointers into the loaded tables, and Init appends to them, so a
    // second Init needs a Clear before it or the rows would be listed twice.
    for (const auto& row : LoadTable<GameConfigGrowthFeast>().root()) levels_[row.Level()].push_back(&row);
    for (const auto& row : LoadTable<GameConfigFeatLevel>().root()) costs_.push_back(&row);
}

void GrowthFeast::Clear() {
    levels_.clear();
    costs_.clear();
    taken_.clear();
    featLevel = 0;
}

// The server names a taken reward as "level-target".
void GrowthFeast::UpdateInfo(const JsonValue& user) {
    Take(user, "featLevel", featLevel);
    ForEachEntry(user.Get("growthFeastRecvInfo"), [this](const JsonValue& reward) {
        int level = 0, target = 0;
        char dash = 0;
        if (!(std::istringstream(reward.GetString()) >> level >> dash >> target)) {
            throw WrongData("no feast reward: " + reward.GetString());
        }
        // A reward named twice does no harm, since IsFeastRewardRecv asks whether the count is
        // above 0.
        taken_[level].push_back(target);
    });
}

std::int64_t GrowthFeast::GetFeastUpValue() const {
    // The row at index featLevel is the price of the next level: with 5 rows, level 0 reads the
    // first row, level 4 the last, and level 5 gets 0.
    const auto next = static_cast<std::size_t>(featLevel);
    return next < costs_.size() ? costs_[next]->CostFeatNum() : 0;
}

std::int64_t GrowthFeast::GetRechargeNum() const {
    return TaskManager::Instance().GetAchieveTaskInfoOfTaskId(TaskManager::RECHARGE_ID).operateValue;
}

bool GrowthFeast::IsFeastRewardRecv(const GrowthFeastEntity& row) const {
    const auto* targets = Find(taken_, row.Level());
    // A row without rewards counts as received, so CanTake doesn't offer it.
    return row.rewardinfo().empty() || (targets && std::ranges::count(*targets, row.Target()) > 0);
}

bool GrowthFeast::CanTake(const GrowthFeastEntity& row) const {
    return row.Level() <= featLevel && IsRecharge(row.Target()) && !IsFeastRewardRecv(row);
}

int GrowthFeast::GetUnlockGetItemNum(int target) const {
    int count = 0;
    for (const auto& [level, rows] : levels_) {
        // Stopping here relies on the levels coming in ascending order.
        if (level > featLevel) break;
        for (const GrowthFeastEntity* row : rows) {
            // Adds the items of a row, not the row itself: two reached levels with 2 and 1 items
            // for this target give 3.
            if (row->Target() == target) count += row->rewardinfo_size();
        }
    }
    return count;
}

void GrowthFeast::LevelUp(NetDelegate success) { Ask(NetProtocol::FEAST_UP_LEVEL, {}, std::move(success)); }

void GrowthFeast::TakeReward(const GrowthFeastEntity& row, NetDelegate success) {
    Ask(NetProtocol::FEAST_GET_REWARD, {{"level", row.Level()}, {"target", row.Target()}},
        std::move(success));
}

bool GrowthFeast::IsGrowFeastRed() const {
    const std::int64_t cost = GetFeastUpValue();
    // Past the last level the cost is 0, which must not count as an affordable level.
    if (cost > 0 && KnapsackManager::Instance().IsItemEnough(feastPoints, cost)) return true;
    return std::ranges::any_of(levels_, [this](const auto& level) {
        return std::ranges::any_of(level.second,
                                   [this](const GrowthFeastEntity* row) { return CanTake(*row); });
    });
}

}  // namespace lordward
