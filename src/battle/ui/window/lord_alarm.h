#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The screen's edges flash red when the lord is struck, and stay red while the lord is dying.
class LordAlarm : public Component {
  public:
    Ref<Sprite> mainHeroBeAttackTex;
    Ref<SceneObject> mainHeroDyingTex;
    FIELDS(Component, mainHeroBeAttackTex, mainHeroDyingTex)

    void OnCreate() override;
    void OnFrame() override;

  private:
    void MainHeroBeAttack(const std::vector<class Boxed>& params);

    float beAttackTexScale_ = 0;
};

}  // namespace lordward
