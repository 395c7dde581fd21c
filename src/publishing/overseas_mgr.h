#pragma once

#include "foundation/singleton_manager.h"

namespace lordward {

// The edition for other countries lets everybody begin as a guest. What a guest has lasts longer once he has
// bound an account of a network to it.
class OverseasMgr : public ISingletonManager<OverseasMgr> {
  public:
    static constexpr int bindReward = 103;  // its number among the account's rewards

    // Looks again at what the session knows to be bound.
    void SetBindStat();
    // Whether the player has had the reward for binding.
    bool IsBindRewardGet() const;

    bool isBinded = false;
    int bindType = 0;  // SdkType; only when bound
};

}  // namespace lordward
