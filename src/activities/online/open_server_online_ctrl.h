#pragma once

#include "activities/center/activity_head.h"
#include "activities/sign_in/gift_day.h"

namespace lordward {

// The gifts for the time spent on a new server.
class OpenServerOnlineCtrl : public Component {
  public:
    static constexpr const char* PATH = "OpenServerOnlineObj";

    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<GiftDay> preItem;
    FIELDS(Component, head, ItemGrid, preItem)

    void Init(int tab);

  private:
    void Refresh();
};

}  // namespace lordward
