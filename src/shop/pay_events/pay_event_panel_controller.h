#pragma once

#include "engine/ui/widgets.h"
#include "player/pay_event_info.h"
#include "shop/pay_events/pay_event_reward_item.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The gifts for recharging: for the first recharge, and for the sum of all. A gift that is reached can be
// taken in parts, one each day.
class PayEventPanelController : public UIComponent {
  public:
    static constexpr const char* PATH = "PayEventPanel";

    Ref<TabStrip> tabs;
    Ref<Label> titleLab, eventLab, totalLab, mainLab;
    Ref<Grid> rewardGrid;
    Ref<ScrollView> rewardSV;
    Ref<PayEventRewardItem> rewardItem;
    Ref<SceneObject> mainBtn, closeBtn, takenObj;
    Ref<Sprite> picture;
    FIELDS(UIComponent, tabs, titleLab, eventLab, totalLab, mainLab, rewardGrid, rewardSV, rewardItem,
           mainBtn, closeBtn, takenObj, picture)

    static PayEventPanelController* Create();

    void OnCreate() override;

  private:
    void OnTab(int tab);
    void ShowData() override;
    void ShowRows();
    void OnMain();

    PayEvent event_ = PayEvent::FIRST_RECHARGE;
};

}  // namespace lordward
