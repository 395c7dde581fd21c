// The interface through which the battle informs the bars over its units. The bars only draw: health and
// anger belong to the units.
#pragma once

#include "engine/core/component.h"

namespace lordward {

class Agents;

// A bar for health, on "GUI/Fight/HpBar" and on the panel of a boss.
class HpBarBase : public Component {
  public:
    virtual void Init(Agents&) {}
    // The health has changed.
    virtual void UpdateHpBar() {}
    // The full health has changed.
    virtual void SetMaxHp(float) {}
};

// A bar for the anger of a hero or an assist tower, on "GUI/Fight/Anger".
class AngerBarBase : public Component {
  public:
    virtual void Init(Agents&) {}
    // The anger has changed.
    virtual void SetAnger() {}
    // The small or the big skill is ready.
    virtual void SetSkillEffect(bool /*isSuper*/) {}
};

}  // namespace lordward
