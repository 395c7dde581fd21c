#pragma once

#include "battle/controllers/bars.h"
#include "battle/ui/bars/gauge.h"

namespace lordward {

class Agents;

// The anger of a hero or an assist tower: a gauge for the skill, and over it a second one for a hero's big
// skill. A full gauge glows.
class HeroAngerBar : public AngerBarBase {
  public:
    Ref<Gauge> anger1, anger2;
    Ref<SceneObject> angerEffect, superAnferEffect;
    FIELDS(AngerBarBase, anger1, anger2, angerEffect, superAnferEffect)

    void Init(Agents& agent) override;
    void SetAnger() override;
    void SetSkillEffect(bool isSuper) override;

  private:
    void CloseEffect();

    Ref<Agents> agent_;
};

}  // namespace lordward
