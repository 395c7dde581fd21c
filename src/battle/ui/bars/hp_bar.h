#pragma once

#include "battle/controllers/bars.h"
#include "engine/core/tween.h"
#include "engine/ui/widgets.h"

namespace lordward {

class Agents;

// The health over a unit, from its first wound on. The lord's bar also has the numbers.
class HpBar : public HpBarBase {
  public:
    Ref<Slider> hpBar;
    Ref<Sprite> hpSprite, bjLight;  // the filled part of the bar, and a flash over it
    Ref<Label> hpText;
    float lightInitialValue = 255;  // the flash's first brightness, up to 255
    FIELDS(HpBarBase, hpBar, hpSprite, bjLight, hpText, lightInitialValue)

    void Init(Agents& agent) override;
    void UpdateHpBar() override;
    void SetMaxHp(float hp) override;

  private:
    Ref<Agents> agent_;
    float maxHp_ = 0;
    Tween light_;
};

}  // namespace lordward
