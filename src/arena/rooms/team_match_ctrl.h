#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Shown while the room looks for opponents. The window closes when they are found, or when the search is
// called off.
class TeamMatchCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamMatchPanel";

    Ref<Label> timeLab;
    Ref<SceneObject> cancelBtn;
    FIELDS(UIComponent, timeLab, cancelBtn)

    static void Create();
    // The battle begins: closes the window, if it is open.
    static void EndSearch();

    void OnCreate() override;

  private:
    void SetInfo();
    void Success();
    void Tick();

    int useTime_ = 0;
};

}  // namespace lordward
