#pragma once

#include <string>

#include "engine/core/component.h"

namespace lordward {

// On or below a button whose tap can't be taken back, or on the row around it: what the tap costs, whom it
// decides about; without a text where it leads out of the window. Such a tap needs more care (see
// judge_taps.cpp).
class Stake : public Component {
  public:
    void SetStake(std::string stake);
    // When it last changed without a click of the player's, in real time.
    double ChangedAt() const { return changedAt_; }

  private:
    std::string stake_;
    double changedAt_ = -1;
};

}  // namespace lordward
