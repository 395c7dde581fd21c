#pragma once

#include <memory>

#include "battle/units/agent_monster.h"
#include "engine/core/component.h"

class HeroEntity;
class SkillLevelEntity;

namespace lordward {

class AgentHero;

// The field of the effect editor: a hero that plays skills, and immortal monsters that walk past.
class EffectPreview : public Component {
  public:
    void Init();

    void LoadHero(const HeroEntity& row);
    void RemoveHero();
    // None until a hero was loaded.
    AgentHero* Hero() const;

    // Plays a skill. False when no monster is near enough.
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
