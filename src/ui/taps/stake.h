#pragma once

#include <string>

#include "engine/core/component.h"

namespace lordward {

// On or below a button whose tap can't be taken back, or on the row around it: what the tap costs, whom it
// decides about; without a text where it leads out of the window. Such a tap needs more care (see
// judge_taps.cpp).
class Stake : public Component {
  public:
    // Whom the tap decides about. Somebody else must be seen first, also when the player's own tap has made
    // the lists move up.
    void SetStake(std::string whom);
    // What it costs. Whoever pays on and on means the next price, too.
    void SetPrice(std::string price);
    const std::string& Whom() const { return whom_; }
    // When there was last something new to see, in real time.
    double ChangedAt() const { return changedAt_; }

  private:
    std::string whom_, price_;
    double changedAt_ = -1;
};

}  // namespace lordward
