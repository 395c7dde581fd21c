// An action that a panel runs while it opens or closes; the template adds it to the panel. The panel waits
// until the action is over.
#pragma once

#include "engine/core/component.h"

namespace lordward {

class UIAniAction : public Component {
  public:
    // Seconds of real time before the action's own work.
    float delayTime = 0;

    // Called when the panel opens.
    virtual void OnPanelStart() {}
    // Runs the whole action.
    Routine Execute();
    bool IsFinish() const { return isFinish_; }

    FIELDS(Component, delayTime)

  protected:
    // The action's own work. In this base class it lasts one frame.
    virtual Routine ExecuteImpl();

  private:
    bool isFinish_ = true;
};

}  // namespace lordward
