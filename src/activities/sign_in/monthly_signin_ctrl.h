#pragma once

#include <climits>

#include "activities/center/activity_head.h"
#include "activities/sign_in/gift_day.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The month's gifts, one for each day on which the player signs in.
class MonthlySigninCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "MonthlySigninObj";

    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<GiftDay> preItem;
    FIELDS(PanelPart, head, ItemGrid, preItem)

    void Init(int tab);
    void ShowData() override;

  private:
    int shownDays_ = INT_MAX;  // signed days; the page opens at the next one
};

}  // namespace lordward
