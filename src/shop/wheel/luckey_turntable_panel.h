/*
 * Declares the window that joins the turning wheel with its tabs, prices, refresh countdown,
 * winners' log and score boxes. The public references are its widgets; the private members hold
 * the chosen wheel and carry a turn from the server's answer to the reward.
 */
#pragma once

#include <vector>

#include "activities/boxes/slider_box_ctrl.h"
#include "engine/ui/widgets.h"
#include "shop/wheel/luckey_turntable.h"
#include "shop/wheel/luckey_turntable_manager.h"
#include "ui/controls/countdown.h"
#include "ui/controls/tab_strip.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A wheel with eight prizes, which the player turns once or ten times. It stops on the first prize that he
// has won.
class LuckeyTurntablePanel : public UIComponent {
  public:
    static constexpr const char* PATH = "ActivityLuckeyTurntablePanel";

    Ref<TabStrip> tabs;
    Ref<Sprite> wheel;
    Ref<LuckeyTurntable> turntable;
    Ref<SceneObject> oneBtn, tenBtn, refreshBtn, oneCost, tenCost, refreshCost, winnersObj;
    Ref<Countdown> nextFreeTime;
    Ref<Label> freeLab, logLab;
    Ref<SliderBoxCtrl> boxes;
    FIELDS(UIComponent, tabs, wheel, turntable, oneBtn, tenBtn, refreshBtn, oneCost, tenCost, refreshCost,
           winnersObj, nextFreeTime, freeLab, logLab, boxes)

    void OnCreate() override;
    void End() override;

  private:
    void OnSelectTap(int tab);
    void ShowData() override;
    void ShowPrizes();
    void ShowRefresh();
    void InitBoxes();
    void ShowLog(const std::vector<Boxed>& params);
    void OnTurntableStart(int count);
    void OnTurned(const JsonValue& reply);
    void ShowReward();
    void OnRefreshTurntableReward();
    void OnRefreshReward();

    // Counts from 1 like TurntableType, while the tabs and the request for a turn count from 0.
    int type_ = TurntableType::Normal;
    // Set when the answer has brought a known prize, cleared by ShowReward.
    bool isTurning_ = false;
    // Refilled by each answer to a turn and read when the wheel has stopped.
    std::vector<Reward> rewards_;
};

}  // namespace lordward
