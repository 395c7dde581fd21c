#pragma once

#include <vector>

namespace lordward {

// An item and how many of it.
struct Reward {
    int type = 0;
    int num = 0;
};

// The rewards of a table row: RewardsOf(row.rewardinfo()).
template <class Rows>
std::vector<Reward> RewardsOf(const Rows& rows) {
    std::vector<Reward> rewards;
    for (const auto& row : rows) rewards.push_back({row.type(), row.num()});
    return rewards;
}

}  // namespace lordward
