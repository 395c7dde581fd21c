// What activities and tasks ask of the shop. The shop fills in the hooks at start-up; until then the player
// owns no card.
#pragma once

#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

struct CardState {
    bool isOwned = false;
    bool isTodayTaken = false;  // today's reward was taken
};

struct ActivityHooks {
    CardState (*monthCard)() = [] { return CardState(); };
    CardState (*lifeCard)() = [] { return CardState(); };
    // Opens the window of an event in which heroes are summoned. The window is one of the greetings: when it
    // closes, it has to go on with the next one.
    void (*openSummonEvent)(int eventId) = [](int) { GotoFucManager::Instance().DequeueFunc(); };
    // Whether a war token has a reward to take.
    bool (*isWarTokenRed)() = [] { return false; };
};

inline ActivityHooks activityHooks;

}  // namespace lordward
