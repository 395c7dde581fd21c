#pragma once

#include "engine/core/component.h"

namespace lordward {

// The back key, in every scene: asks whether the player wants to leave.
class Main : public Component {
  public:
    void OnFrame() override;
    void OnBack();
};

}  // namespace lordward
