#pragma once

#include "campaign/time_temple/time_temple_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The camps of the time temple side by side.
class TimeTempleCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "TimeTemplePanel";

    Ref<SceneObject> timeTrialBtn;
    Ref<TimeTempleItem> preItem;
    Ref<Grid> grid;
    FIELDS(UIComponent, timeTrialBtn, preItem, grid)

    void OnCreate() override;

  private:
    void ShowData() override;
};

}  // namespace lordward
