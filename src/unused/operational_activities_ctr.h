#pragma once

#include <vector>

#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"
#include "unused/recharge_controller.h"

namespace lordward {

// The rankings among the server's campaigns, a tab for each.
class OperationalActivitiesCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "OperationalActivitiesPanel";

    Ref<TabStrip> pageGrid;
    Ref<RechargeController> RechargePanel;
    Ref<SceneObject> closeBtn, closeZone;
    FIELDS(UIComponent, pageGrid, RechargePanel, closeBtn, closeZone)

    // 0 stands for the first one.
    static void Create(int eventId);

    void OnCreate() override;

  private:
    void ShowData() override;
    void PageSelect(int number);

    int eventId_ = 0;
    std::vector<int> events_;
};

}  // namespace lordward
