// What challenges ask of features above them.
#pragma once

namespace lordward {

struct CampaignHooks {
    // Whether the tutorial is on, and the task whose step it shows; 0 for none.
    bool (*isTutorialOn)() = [] { return false; };
    int (*tutorialTask)() = [] { return 0; };
    int (*mainLineTask)() = [] { return 0; };  // that the player has now
    // The magic tower's own shop, with one of its stores.
    void (*openTowerShop)(int storeType) = [](int) {};
    // The player's level is too low for a chapter.
    void (*showWaysToLevel)(int level) = [](int) {};
};

inline CampaignHooks campaignHooks;

}  // namespace lordward
