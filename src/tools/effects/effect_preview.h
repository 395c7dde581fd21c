#pragma once

#include <memory>

#include "battle/units/agent_monster.h"
#include "engine/core/component.h"

class HeroEntity;
class SkillLevelEntity;

namespace lordward {

class AgentHero;

// The field of the effect editor: a hero who does what he is told, and monsters that walk past him and can't
// die.
class EffectPreview : public Component {
  public:
    void Init();

    void LoadHero(const HeroEntity& row);
    void RemoveHero();
    // None before one was loaded.
    AgentHero* Hero() const;

    // False when no monster is near enough.
    bool Cast(const SkillLevelEntity& skill);

    void OnDestroy() override;

  private:
    void CreatMonster();
    void CreatObj(const std::shared_ptr<Agents>& agent) const;
    Agents* NearestTarget() const;

    std::shared_ptr<AgentHero> hero_;
    AgentMonster::Path pathNodes_;
    int monsterCount_ = 0;
};

}  // namespace lordward
