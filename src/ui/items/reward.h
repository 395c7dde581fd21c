#pragma once

#include <cstdint>
#include <vector>

namespace lordward {

class JsonValue;

// An item and how many of it.
struct Reward {
    int type = 0;
    std::int64_t num = 0;

    bool operator==(const Reward&) const = default;
};

// Reads rewards as the server sends them: [{"type", "num"}].
std::vector<Reward> ReadRewards(const JsonValue& list);

// The rewards of a table row: RewardsOf(row.rewardinfo()).
template <class Rows>
std::vector<Reward> RewardsOf(const Rows& rows) {
    std::vector<Reward> rewards;
    for (const auto& row : rows) rewards.push_back({row.type(), row.num()});
    return rewards;
}

}  // namespace lordward
