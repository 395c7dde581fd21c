// What challenges ask of features above them.
#pragma once

namespace lordward {

struct CampaignHooks {
    // The magic tower's own shop, with one of its stores.
    void (*openTowerShop)(int storeType) = [](int) {};
};

inline CampaignHooks campaignHooks;

}  // namespace lordward
