#pragma once

#include "activities/activity_goal.h"
#include "activities/center/activity_head.h"
#include "activities/center/activity_pages.h"
#include "ui/controls/step_row.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The page of every activity that has steps to reach: its head, and the steps with their rewards. The steps
// are made in activity_goals.cpp, and described in the texts.
class ComActContentCtrl : public PanelPart {
  public:
    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<StepRow> preItem;
    FIELDS(PanelPart, head, ItemGrid, preItem)

    static void Open(SceneObject* parent, const ActivityPage& page);
    void Init(int eventId);
    void ShowData() override;

  private:
    void ShowHead();
    void ShowGoal(StepRow& row, const ActivityGoal& goal);

    int eventId_ = 0;
    bool isAtNext_ = false;
};

}  // namespace lordward
