#pragma once

#include "activities/center/activity_head.h"
#include "activities/sign_in/gift_day.h"

namespace lordward {

// The month's gifts, one for each day that the player signs in.
class MonthlySigninCtrl : public Component {
  public:
    static constexpr const char* PATH = "MonthlySigninObj";

    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<GiftDay> preItem;
    FIELDS(Component, head, ItemGrid, preItem)

    void Init(int tab);

  private:
    void Refresh();
    void OnSign();
};

}  // namespace lordward
