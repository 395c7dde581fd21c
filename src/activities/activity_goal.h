#pragma once

#include <cstdint>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

enum class ActItemState {
    noReach = 0,
    canReceive = 1,
    received = 2,
    hide = 3,  // a band of a ranking: its reward comes by mail
};

// A step of an activity with the player's progress. Red dots, pages and their buttons all use it.
struct ActivityGoal {
    int gear = 0;
    ActItemState state = ActItemState::noReach;
    std::int64_t done = 0, needed = 0;
    std::vector<Reward> rewards;
    std::int64_t lastPlace = 0;  // last place of a band of places, which begins at `needed`
    int left = 0, most = 0;      // how often the reward can be taken, if that is more than once
    bool isToday = false;        // only today's progress counts
};

// Recharged diamonds as an amount of money, rounded up. MoneyTowards keeps a target that isn't reached from
// showing as full.
std::int64_t InMoney(std::int64_t diamonds);
std::int64_t MoneyTowards(std::int64_t needed, std::int64_t done);

}  // namespace lordward
