#pragma once

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "publishing/hall/hall_badge.h"

namespace lordward {

// Who the player is, always current: head, name, level, experience, battle power and VIP level.
class PlayerCard : public Component {
  public:
    Ref<Sprite> headSprite, headFrame;
    Ref<Label> nameLab, levelLab, expLab, battlePowerLab, vipLab;
    Ref<Slider> expBar;
    Ref<HallBadge> hallBadge;
    FIELDS(Component, headSprite, headFrame, nameLab, levelLab, expLab, battlePowerLab, vipLab, expBar,
           hallBadge)

    void OnStart() override;
    void OnDestroy() override;

  private:
    void Listen(bool on);
    void ShowHead();
    void ShowName();
    void ShowLevel();
    void ShowExp();
    void ShowBattlePower();
    void OnBattlePowerChange();
    void ShowVip();
    void ShowHall();
};

}  // namespace lordward
