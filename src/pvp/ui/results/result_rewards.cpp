/*
 * Turns the JSON list of rewards into Reward entries, hands them to the grid even when the list is
 * empty, and reports whether there were any.
 */
#include "pvp/ui/results/result_rewards.h"

#include "ui/items/reward_grid.h"

namespace lordward {

bool ShowResultRewards(Grid& grid, const JsonValue& rewards, float scale) {
    std::vector<Reward> list;
    for (const JsonValue& reward : rewards.GetElements()) {
        list.push_back({reward.Get("type").GetInt(), reward.Get("num").GetInt()});
    }
    ShowRewards(grid, list, scale);
    return !list.empty();
}

}  // namespace lordward
