#pragma once

#include "campaign/mode_panel.h"
#include "campaign/time_temple/time_temple_item.h"

namespace lordward {

// The camps of the time temple side by side.
class TimeTempleCtrl : public ModePanel {
  public:
    static constexpr const char* PATH = "TimeTemplePanel";

    Ref<SceneObject> timeTrialBtn, preItem;
    Ref<Grid> grid;
    FIELDS(ModePanel, timeTrialBtn, preItem, grid)

    void OnCreate() override;
    void OnStart() override { Refresh(); }

  private:
    void Refresh() override;
};

}  // namespace lordward
