#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// While the room looks for opponents. It goes by itself when they are found, or the search is called off.
class TeamMatchCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TeamMatchPanel";

    Ref<Label> timeLab;
    Ref<SceneObject> cancelBtn;
    FIELDS(UIComponent, timeLab, cancelBtn)

    static void Create();
    // The open one hears that the battle begins.
    static void EndSearch();

    void OnCreate() override;

  private:
    void SetInfo();
    void Success();
    void Tick();

    int useTime_ = 0;
};

}  // namespace lordward
