#pragma once

#include "engine/core/component.h"

namespace lordward {

// On a screen that is higher than the usual, a window's head comes down to its body, and both stand in the
// middle together. The component belongs on the plain page behind them.
class HeadAtBody : public Component {
  public:
    void OnStart() override { OnLateFrame(); }
    void OnLateFrame() override;

  private:
    float drop_ = 0;
};

}  // namespace lordward
