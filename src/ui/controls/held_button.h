#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A button that steps when it is pressed, and goes on by itself while it is held.
class HeldButton : public Component {
  public:
    static void Listen(SceneObject* button, Callback<void()> step);

    // A finger may still be on it when an answer takes it away.
    void OnHide() override { CancelAllCalls(); }

  private:
    void OnPress(SceneObject* button, bool isDown);
    void Step();

    Callback<void()> step_;
};

}  // namespace lordward
