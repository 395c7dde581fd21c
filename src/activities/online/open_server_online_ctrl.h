#pragma once

#include "activities/center/activity_head.h"
#include "activities/sign_in/gift_day.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The gifts for the time spent on a new server.
class OpenServerOnlineCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "OpenServerOnlineObj";

    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<GiftDay> preItem;
    FIELDS(PanelPart, head, ItemGrid, preItem)

    void Init(int tab);
    void ShowData() override;
};

}  // namespace lordward
