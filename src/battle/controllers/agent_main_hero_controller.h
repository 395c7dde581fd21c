#pragma once

#include "battle/controllers/agent_base_controller.h"

namespace lordward {

// The lord, who never strikes. The lord's skills buff the lord, the heroes or the monsters when their
// triggers fire.
class AgentMainHeroController : public AgentBaseController {
  public:
    void InitData(Agents& agent) override;
    void BeCombat(const SkillLevelEntity* skill, bool isDie, HitList hitList) override;
    void OnUpdate(float deltaTime) override;
    void SkillTick(const SkillLevelEntity& skill) override;
    void UpdateSkills() override;

  private:
    void OnBattleStart();
    void SendBuff(const SkillLevelEntity& skill);
};

}  // namespace lordward
