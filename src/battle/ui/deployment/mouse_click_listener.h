#pragma once

#include "engine/core/component.h"

namespace lordward {

// The player's taps on the field. Before the fight they lift a hero off its base; during it they open the
// aiming control of a hero or an assist tower whose skill is ready.
class MouseClickListener : public Component {
  public:
    void OnFrame() override;
};

}  // namespace lordward
