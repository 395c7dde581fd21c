#pragma once

#include "activities/center/activity_head.h"
#include "ui/controls/step_row.h"
#include "ui/panels/panel_part.h"

class VipLevelEntity;

namespace lordward {

// The daily gifts of all VIP levels, that of the player's own level first.
class VipDailyActCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "VIPDailyActContent";

    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<StepRow> preItem;
    FIELDS(PanelPart, head, ItemGrid, preItem)

    void Init(int tab);
    void ShowData() override;

  private:
    static void ShowLevel(StepRow& row, int level);
    static void OnTake();
    static void OnFail(const JsonValue& reply);
};

}  // namespace lordward
