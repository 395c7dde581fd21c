// What activities and tasks ask of the shop. It fills this in at start-up; until then no card is owned.
#pragma once

#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

struct CardState {
    bool isOwned = false;
    bool isTodayTaken = false;  // today's reward
};

struct ActivityHooks {
    CardState (*monthCard)() = [] { return CardState(); };
    CardState (*lifeCard)() = [] { return CardState(); };
    // The window of an event in which heroes are summoned. It greets the player: whoever shows it goes on
    // with the other greetings when it closes.
    void (*openSummonEvent)(int eventId) = [](int) { GotoFucManager::Instance().DequeueFunc(); };
    // Whether a season pass has something to take.
    bool (*isWarTokenRed)() = [] { return false; };
};

inline ActivityHooks activityHooks;

}  // namespace lordward
