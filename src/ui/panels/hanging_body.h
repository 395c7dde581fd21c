#pragma once

#include "engine/core/component.h"

namespace lordward {

// On a screen that is higher than the usual, a window's body hangs right below its head, where it hangs on
// all others. Stands on the plain page behind the body.
class HangingBody : public Component {
  public:
    void OnStart() override { OnLateFrame(); }
    void OnLateFrame() override;

  private:
    float lift_ = 0;
};

}  // namespace lordward
