// A raised shape that sinks while it is pressed. An unusable button is grey and takes no touch.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/control.h"

namespace lordward {

class Button : public Control {
  public:
    Signal<> onClick;
    // The method to call, by name (see Handlers).
    std::string click;

    bool IsUsable() const { return usable_; }
    // Greys the pictures of the button and switches its collider.
    void SetUsable(bool usable);

    // Does what a tap does: nothing while the button is unusable or another button's click is being handled.
    void Click();

    void OnCreate() override;
    void OnPress(bool down) override;
    void OnClick() override;
    void OnHide() override;

    FIELDS(Control, click, usable_)

  private:
    bool usable_ = true;
};

}  // namespace lordward
