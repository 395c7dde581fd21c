#pragma once

#include "activities/boxes/slider_box_ctrl.h"
#include "activities/daily/daily_task_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// What there is to do today, and the boxes that the day's activity opens.
class DailyTaskCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "DailyTaskPanel";

    Ref<ScrollView> taskSv;
    Ref<Grid> taskGrid;
    Ref<DailyTaskItemCtrl> taskItemPrefab;
    Ref<SliderBoxCtrl> boxsCtrl;
    FIELDS(UIComponent, taskSv, taskGrid, taskItemPrefab, boxsCtrl)

    void OnCreate() override;
    void OnResume() override;

  private:
    void ShowData() override;
    void ShowTasks();
    void OnClick_Close();
};

}  // namespace lordward
