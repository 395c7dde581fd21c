#pragma once

#include "engine/ui/widgets.h"
#include "publishing/hall/hall_badge.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The player's card, always up to date: head, name, level, experience, battle power and VIP level.
class PlayerCard : public PanelPart {
  public:
    Ref<Sprite> headSprite, headFrame;
    Ref<Label> nameLab, levelLab, expLab, battlePowerLab, vipLab;
    Ref<Slider> expBar;
    Ref<HallBadge> hallBadge;
    FIELDS(PanelPart, headSprite, headFrame, nameLab, levelLab, expLab, battlePowerLab, vipLab, expBar,
           hallBadge)

    void OnCreate() override;
    void ShowData() override;

  private:
    void ShowHead();
    void ShowName();
    void ShowLevel();
    void ShowExp();
    void OnBattlePowerChange();
};

}  // namespace lordward
