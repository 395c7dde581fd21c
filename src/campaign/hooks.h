// What challenges ask of features above them.
#pragma once

namespace lordward {

struct CampaignHooks {
    int (*tutorialTask)() = [] { return 0; };  // whose step is shown; 0 for none
    int (*mainLineTask)() = [] { return 0; };  // that the player has now
    // The magic tower's own shop, with one of its stores.
    void (*openTowerShop)(int storeType) = [](int) {};
    // The player's level is too low for a chapter.
    void (*showWaysToLevel)(int level) = [](int) {};
};

inline CampaignHooks campaignHooks;

}  // namespace lordward
