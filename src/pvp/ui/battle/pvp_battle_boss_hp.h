#pragma once

#include "battle/ui/bars/hp_layers.h"

namespace lordward {

// The health of a boss, in the middle of the battle window.
class PvpBattleBossHp : public Component {
  public:
    Ref<Label> bossName, defendBossHpLab;
    Ref<HpLayers> layers;
    FIELDS(Component, bossName, defendBossHpLab, layers)

    void Init(float maxHp, float curHp);
    // Does nothing before the first Init: the health of another boss may still come.
    void UpdateHpBar(float curHp);

  private:
    void ShowNumbers(float curHp);

    float maxHp_ = 0;
};

}  // namespace lordward
