#pragma once

#include "battle/controllers/agent_monster_controller.h"

namespace lordward {

// A guild boss or wild boss. It stands and strikes the heroes, each time with a skill drawn at random, and
// after some time always with its last skill.
class AgentGuildMonsterBossControl : public AgentMonsterController {
  public:
    void InitData(Agents& agent) override;
    void OnUpdate(float deltaTime) override;

  private:
    void OnBattleStart();
    void Attack(float deltaTime);
    const SkillLevelEntity* GetSkill() const;
    // Chooses the heroes that the skill strikes, and returns the one to face; none without heroes.
    Agents* GetTargetAgent(const SkillLevelEntity& skill);
    void FaceToTarget();
    void Strike(const SkillLevelEntity& skill);
    int GetHurtValue(const SkillLevelEntity& skill) const;
    template <class Ids>
    void CreatSkillEffect(const Ids& effects);

    float attackInterval_ = 0;  // seconds until the next attack
    float superSkillTriggerTime_ = 60;
    std::vector<std::string> enemyGpids_;
};

}  // namespace lordward
