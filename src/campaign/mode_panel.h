#pragma once

#include "ui/panels/ui_component.h"

namespace lordward {

// A window of a challenge. It shows itself anew when it is on top again, and when a battle that began in it
// is over.
class ModePanel : public UIComponent {
  public:
    void OnResume() override {
        UIComponent::OnResume();
        Refresh();
    }
    void RecoveryUI() override {
        UIComponent::RecoveryUI();
        Refresh();
    }

  protected:
    virtual void Refresh() = 0;
};

}  // namespace lordward
