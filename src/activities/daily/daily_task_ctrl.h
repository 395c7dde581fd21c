/*
 * Joins a scrolling list of tasks with a slider of score boxes in one panel.
 */
#pragma once

#include <cstddef>

#include "activities/boxes/slider_box_ctrl.h"
#include "activities/daily/daily_task_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Today's tasks, and the boxes that the day's activity points open.
class DailyTaskCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "DailyTaskPanel";

    Ref<ScrollView> taskSv;
    Ref<Grid> taskGrid;
    Ref<DailyTaskItemCtrl> taskItemPrefab;
    Ref<SliderBoxCtrl> boxsCtrl;
    FIELDS(UIComponent, taskSv, taskGrid, taskItemPrefab, boxsCtrl)

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowTasks();
    void OnClick_Close();

    // The number of claimable tasks at the last fill, which ShowTasks compares with the new one
    // before replacing it. It has the signed type that counting over iterators gives.
    std::ptrdiff_t claimable_ = 0;
};

}  // namespace lordward
