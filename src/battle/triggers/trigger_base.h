// Fires a skill of a monster or of the lord when something has happened: its death, a threshold of its
// health, some time, some way or some blows. Its controller makes a trigger for each skill that has one, and
// lets it tick when its condition's event comes.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/object.h"
#include "foundation/system_delegate.h"

class SkillLevelEntity;

namespace lordward {

class Agents;

class TriggerBase {
  public:
    virtual ~TriggerBase() = default;

    virtual void Init(Agents& agent, const SkillLevelEntity& skill);
    // For the conditions of time and way once per frame, for the others at each event.
    virtual void Tick(float deltaTime) = 0;

    const SkillLevelEntity& Skill() const { return *skillEntity; }

    // A shield on the unit counts the blows that it takes.
    SystemDelegate::VoidDelegate BeAttack;

  protected:
    void Strike() const;
    // The number at a place of the skill's condition; 0 where it has none.
    float Value(int place) const;

    const SkillLevelEntity* skillEntity = nullptr;
    Ref<Agents> attackAgent;
};

using TriggerList = std::vector<std::unique_ptr<TriggerBase>>;

}  // namespace lordward
