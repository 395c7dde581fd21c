#pragma once

#include "engine/core/component.h"

namespace lordward {

// The back key, works in every scene: asks whether the player wants to leave the game.
class Main : public Component {
  public:
    void OnFrame() override;
    void OnBack();
};

}  // namespace lordward
