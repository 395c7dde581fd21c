// What the battle tells the bars over its units. The bars only draw: health and anger change by themselves.
#pragma once

#include "engine/core/component.h"

namespace lordward {

class Agents;

// On "GUI/Fight/HpBar", and on the panel of a boss.
class HpBarBase : public Component {
  public:
    virtual void Init(Agents&) {}
    // The health has changed.
    virtual void UpdateHpBar() {}
    // The full health has changed.
    virtual void SetMaxHp(float) {}
};

// On "GUI/Fight/Anger": the anger of a hero or an assist tower.
class AngerBarBase : public Component {
  public:
    virtual void Init(Agents&) {}
    // The anger has changed.
    virtual void SetAnger() {}
    // The small or the big skill is ready.
    virtual void SetSkillEffect(bool /*isSuper*/) {}
};

}  // namespace lordward
