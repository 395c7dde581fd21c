// What challenges ask of features above them.
#pragma once

namespace lordward {

struct CampaignHooks {
    int (*tutorialTask)() = [] { return 0; };  // the task whose step the tutorial shows; 0 for none
    int (*mainLineTask)() = [] { return 0; };  // the player's present main task
    // Opens a store of the magic tower's own shop.
    void (*openTowerShop)(int storeType) = [](int) {};
    // The player's attacking line-up in a play against players: opens its editor; and tells whether a line-up
    // is saved. If none is, the player is told, and may make one.
    void (*editLineUp)(int playId) = [](int) {};
    bool (*hasLineUp)(int playId) = [](int) { return true; };
    // The player's level is too low for a chapter: shows what raises it.
    void (*showWaysToLevel)(int level) = [](int) {};
};

inline CampaignHooks campaignHooks;

}  // namespace lordward
