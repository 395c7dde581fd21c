/*
 * Declares the wheel's panel, whose two private fields carry a turn from the server's reply to the
 * display of its reward.
 */
#pragma once

#include <vector>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "shop/wheel/luckey_turntable.h"
#include "ui/controls/countdown.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

class DiamondTurntableEntity;

namespace lordward {

struct FestivalActReceiveState;

// The festival's wheel: recharging brings turns, and each turn gives its price back several times.
class DiamondTurntablePanel : public UIComponent {
  public:
    static constexpr const char* PATH = "ActivityDiamondTurntablePanel";

    Ref<LuckeyTurntable> turntable;
    Ref<SceneObject> turnBtn, rechargeBtn, cost, winnersObj;
    Ref<Label> timesLab, logLab;
    Ref<Countdown> remainLab;
    FIELDS(UIComponent, turntable, turnBtn, rechargeBtn, cost, winnersObj, timesLab, logLab, remainLab)

    void OnCreate() override;
    void End() override;

  private:
    void ShowData() override;
    void ShowLog(const std::vector<Boxed>& params);
    void OnTurn();
    void OnTurned(const Reward& price, const JsonValue& reply);
    void ShowReward();

    // Set when a valid reply starts the wheel and cleared in ShowReward. In between, new turns and
    // refreshes are ignored.
    bool isTurning_ = false;
    // Filled by OnTurned before the roll starts, and valid only while isTurning_ is set.
    Reward won_;
};

}  // namespace lordward
