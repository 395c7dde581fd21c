#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A button that steps when it is pressed, and goes on by itself while it is held.
class HeldButton : public Component {
  public:
    static void Listen(SceneObject* button, Callback<void()> step);

    // An answer may hide the button while a finger is still on it.
    void OnHide() override { CancelAllCalls(); }

  private:
    void OnPress(SceneObject* button, bool isDown);
    void Step();

    Callback<void()> step_;
};

}  // namespace lordward
