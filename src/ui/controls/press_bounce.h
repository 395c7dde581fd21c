#pragma once

#include "engine/ui/touch.h"

namespace lordward {

// Makes a thing give way while it is pressed, and spring back.
class PressBounce : public Touchable {
  public:
    void OnPress(bool down) override;
};

}  // namespace lordward
