// What activities and tasks ask of the shop. It fills this in at start-up; until then no card is owned.
#pragma once

namespace lordward {

struct CardState {
    bool isOwned = false;
    bool isTodayTaken = false;  // today's reward
};

struct ActivityHooks {
    CardState (*monthCard)() = [] { return CardState(); };
    CardState (*lifeCard)() = [] { return CardState(); };
};

inline ActivityHooks activityHooks;

}  // namespace lordward
