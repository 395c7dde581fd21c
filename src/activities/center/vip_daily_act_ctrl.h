#pragma once

#include "activities/center/activity_head.h"
#include "ui/controls/step_row.h"

class VipLevelEntity;

namespace lordward {

// The daily gifts of all VIP levels, the player's own first.
class VipDailyActCtrl : public Component {
  public:
    static constexpr const char* PATH = "VIPDailyActContent";

    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<StepRow> preItem;
    FIELDS(Component, head, ItemGrid, preItem)

    void Init(int tab);

  private:
    void Refresh();
    void ShowLevel(StepRow& row, int level);
    void OnTake();
    void OnFail(const JsonValue& reply);
};

}  // namespace lordward
