/*
 * Makes one Reward of each entry in a JSON list; entries of the same type stay separate.
 */
#include "ui/items/reward.h"

#include "foundation/entries.h"

namespace lordward {

std::vector<Reward> ReadRewards(const JsonValue& list) {
    std::vector<Reward> rewards;
    ForEachEntry(list, [&](const JsonValue& reward) {
        rewards.push_back({reward.Get("type").GetInt(), reward.Get("num").GetLong()});
    });
    return rewards;
}

}  // namespace lordward
