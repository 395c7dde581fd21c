#pragma once

#include "foundation/singleton_manager.h"

namespace lordward {

// The edition for other countries lets everybody begin as a guest. A guest's game is safe only when the
// player has bound a network's account to it.
class OverseasMgr : public ISingletonManager<OverseasMgr> {
  public:
    static constexpr int bindReward = 103;  // the reward's number among those for accounts

    // Reads again from the session which accounts are bound.
    void SetBindStat();
    // Whether the player has had the reward for binding.
    bool IsBindRewardGet() const;

    bool isBinded = false;
    int bindType = 0;  // a number of SdkType; only valid when bound
};

}  // namespace lordward
