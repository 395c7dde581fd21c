#pragma once

#include "battle/units/agents.h"

class PlayerMainHeroEntity;

namespace lordward {

// The lord, at the end of the monsters' lanes. If the lord dies, the battle is lost.
class AgentMainHero : public Agents {
  public:
    void Init(int type, bool battle, int path) override;
    void SetConfig(const PlayerMainHeroEntity& row);
    void SetLocation(Vector3 position, Vector3 direction);
    void SetHp(const AttackHit& hit, HitList) override;
    // Takes the lord's skills for this battle from the server's data: [{"skillId", "level"}].
    void AddTalentSkillInfo(const JsonValue& powerSkills) override;

  private:
    void AddTalentSkills();
};

}  // namespace lordward
