#pragma once

#include <cstdint>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

enum class ActItemState {
    noReach = 0,
    canReceive = 1,
    received = 2,
    hide = 3,  // nothing to take: a band of a ranking, which is paid by mail
};

// A step of an activity as the player stands now. Red dots, pages and their buttons all go by it.
struct ActivityGoal {
    int gear = 0;
    ActItemState state = ActItemState::noReach;
    std::int64_t done = 0, needed = 0;
    std::vector<Reward> rewards;
    std::int64_t lastPlace = 0;  // of a band of places, which begins at `needed`
    int left = 0, most = 0;      // how often it can be taken, where that is more than once
    bool isToday = false;        // what counts is what is done today
};

// What was recharged, in money. It is rounded up, but what isn't reached never shows as full.
std::int64_t InMoney(std::int64_t diamonds);
std::int64_t MoneyTowards(std::int64_t needed, std::int64_t done);

}  // namespace lordward
