#pragma once

#include <string>

#include "engine/core/component.h"

namespace lordward {

// What a tap is about. Whoever taps just after it has changed by itself meant what was there before: see
// Touch. It stands on a row whose buttons decide about somebody, and on a button that takes back what the one
// in its place has done.
class Stake : public Component {
  public:
    void SetStake(std::string stake);
    // When it last changed without a click of the player's, in real time; below 0 if it never did.
    double ChangedAt() const { return changedAt_; }

  private:
    std::string stake_;
    double changedAt_ = -1;
};

// Stands on the number that tells what a tap costs, below the button; on the button itself where that number
// lies beside it.
class PriceTag : public Stake {};

}  // namespace lordward
