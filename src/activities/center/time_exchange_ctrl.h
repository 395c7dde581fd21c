#pragma once

#include <vector>

#include "activities/center/activity_head.h"
#include "ui/panels/panel_part.h"

class LimitExchangeEntity;

namespace lordward {

// An offer to exchange items for others, a limited number of times.
class ExchangeItemCtrl : public Component {
  public:
    Ref<Grid> costGrid, rewardGrid;
    std::vector<Ref<SceneObject>> plushObj;  // the plus signs between the costs
    Ref<Label> remainLab;
    Ref<SceneObject> btn, noBtn;
    FIELDS(Component, costGrid, rewardGrid, plushObj, remainLab, btn, noBtn)

    void Init(const LimitExchangeEntity& row, int made, Callback<void(SceneObject*)> onExchange);
};

class TimeExchangeCtrl : public PanelPart {
  public:
    static constexpr const char* PATH = "TimeExchangeObj";

    Ref<ActivityHead> head;
    Ref<Grid> ItemGrid;
    Ref<ExchangeItemCtrl> preItem;
    FIELDS(PanelPart, head, ItemGrid, preItem)

    void Init(int eventId);
    void ShowData() override;

  private:
    int eventId_ = 0;
};

}  // namespace lordward
