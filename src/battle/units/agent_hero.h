#pragma once

#include "battle/units/agents.h"

class HeroEntity;

namespace lordward {

// A hero on a tower base. Anger lets it use its small skill and then its big one.
class AgentHero : public Agents {
  public:
    int skillAnger = 0;       // what the small skill costs
    int superSkillAnger = 0;  // and the big one
    // Whether the skill's readiness was told since anger was last spent.
    bool useSpecialSkill = false;
    bool useSuperSkill = false;
    const HeroEntity* heroEntity = nullptr;

    void Init(int type, bool battle, int path) override;
    void SetConfig(const HeroEntity& row, bool assist);
    // At the levels that the hero has reached by now.
    const SkillList& GetSkills();

    void InitAnger(float v) { CurAnger = v; }
    // In the endless mode, where the day's first run begins with a full big skill.
    void SetStartBattleAnger(int towerIndex, bool endlessTadayFirstOpen, float v);
    void SetAnger(int v, bool killEnemy) override;
    void DeductAnger(float v);
    void ClearAnger() override;
    // Whether anger has reached a skill's cost since the last time this was asked.
    bool CanUseSkill();
    bool CanUseSpecialSkill() const { return CurAnger >= float(skillAnger); }
    bool CanUseSuperSkill() const { return CurAnger >= float(superSkillAnger); }

    void SetTowerId(Vector3 direction, int towerId);
    void SetHp(const AttackHit& hit, HitList) override;
    void Clear() override;

  private:
    void InitSkills();
    // For the effect editor, which shows them all.
    void AddAllLevels(int skillId);
    void FindAngerCosts();
    void OpenEnergyEffect();
    void CloseEnergyEffect();

    Ref<SceneObject> energyTickEffect_;
};

}  // namespace lordward
