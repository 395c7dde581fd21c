// What challenges ask of features above them.
#pragma once

namespace lordward {

struct CampaignHooks {
    int (*tutorialTask)() = [] { return 0; };  // whose step is shown; 0 for none
    int (*mainLineTask)() = [] { return 0; };  // that the player has now
    // The magic tower's own shop, with one of its stores.
    void (*openTowerShop)(int storeType) = [](int) {};
    // The line-up that attacks in a play against players: its editor, and whether one is saved. If not, the
    // player is told, and may make one.
    void (*editLineUp)(int playId) = [](int) {};
    bool (*hasLineUp)(int playId) = [](int) { return true; };
    // The player's level is too low for a chapter.
    void (*showWaysToLevel)(int level) = [](int) {};
};

inline CampaignHooks campaignHooks;

}  // namespace lordward
