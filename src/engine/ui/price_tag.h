// Stands on the number that tells what a tap costs, below the button. See Touch for what that means there.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace lordward {

class PriceTag : public Component {
  public:
    // When it last changed without a click of the player's, in real time; below 0 if it never did.
    double ChangedAt() const { return changedAt_; }

  protected:
    void SetPrice(std::string price);

  private:
    std::string price_;
    double changedAt_ = -1;
};

}  // namespace lordward
