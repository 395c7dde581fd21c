#pragma once

#include "foundation/qz_msg_dispatcher.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A window of a challenge. It shows itself anew when it is on top again, when a battle that began in it is
// over, and when the day changes.
class ModePanel : public UIComponent {
  public:
    void OnCreate() override {
        UIComponent::OnCreate();
        QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&ModePanel::OnNewDay>(this));
    }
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
    // For what the player's data don't bring by themselves.
    virtual void OnNewDay() { Refresh(); }
};

}  // namespace lordward
