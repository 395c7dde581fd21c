// What a panel does while it opens or closes; its template attaches it. The panel waits until it is over.
#pragma once

#include "engine/core/component.h"

namespace lordward {

class UIAniAction : public Component {
  public:
    // Seconds of real time before the action's own work.
    float delayTime = 0;

    // The panel opens.
    virtual void OnPanelStart() {}
    // Runs the whole action.
    Routine Execute();
    bool IsFinish() const { return isFinish_; }

    FIELDS(Component, delayTime)

  protected:
    // The action's own work; by itself it lasts one frame.
    virtual Routine ExecuteImpl();

  private:
    bool isFinish_ = true;
};

}  // namespace lordward
