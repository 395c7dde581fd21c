#pragma once

#include "battle/controllers/bars.h"
#include "engine/core/tween.h"
#include "engine/ui/widgets.h"

namespace lordward {

class Agents;

// The health over a unit, from its first wound on. The lord's also tells the numbers.
class HpBar : public HpBarBase {
  public:
    Ref<Slider> hpBar;
    Ref<Sprite> hpSprite, bjLight;  // what fills it, and a flash over that
    Ref<Label> hpText;
    float lightInitialValue = 255;  // how bright it flashes, up to 255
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
