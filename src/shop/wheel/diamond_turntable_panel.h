#pragma once

#include <vector>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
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

    Ref<Sprite> wheel;
    std::vector<Ref<Label>> sectors;
    Ref<SceneObject> turnBtn, rechargeBtn, cost;
    Ref<Label> timesLab, logLab;
    Ref<Countdown> remainLab;
    FIELDS(UIComponent, wheel, sectors, turnBtn, rechargeBtn, cost, timesLab, logLab, remainLab)

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowLog(const std::vector<Boxed>& params);
    void OnTurn();
    void OnTurned(const Reward& price, const JsonValue& reply);
    void ShowReward();

    bool isTurning_ = false;
    Reward won_;
};

}  // namespace lordward
