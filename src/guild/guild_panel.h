#pragma once

#include "guild/records/society_member_info.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Closes a window as soon as the player has left his guild, or his duty there is lower than `duty`.
void CloseWithDuty(UIComponent* window, int duty = SocietyDuty::Commom);

// A window of the player's guild.
class GuildPanel : public UIComponent {
  public:
    void OnCreate() override {
        UIComponent::OnCreate();
        CloseWithDuty(this, Duty());
    }

  private:
    // The lowest duty whose holders may use the window.
    virtual int Duty() const { return SocietyDuty::Commom; }
};

// A window for officers alone.
class OfficerPanel : public GuildPanel {
    int Duty() const override { return SocietyDuty::ViceLord; }
};

}  // namespace lordward
