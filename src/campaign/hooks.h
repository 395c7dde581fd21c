// What challenges ask of features above them.
#pragma once

namespace lordward {

struct CampaignHooks {
    // The magic tower's own shop, with one of its stores.
    void (*openTowerShop)(int storeType) = [](int) {};
    // The player's level is too low for a chapter.
    void (*showWaysToLevel)(int level) = [](int) {};
};

inline CampaignHooks campaignHooks;

}  // namespace lordward
