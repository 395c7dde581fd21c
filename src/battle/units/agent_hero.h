#pragma once

#include "battle/units/agents.h"

class HeroEntity;

namespace lordward {

// A hero on a tower base. Anger lets it use its small skill and then its big one.
class AgentHero : public Agents {
  public:
    int skillAnger = 0;       // the anger that the small skill costs
    int superSkillAnger = 0;  // the anger that the big skill costs
    // Whether the small or the big skill was announced as ready since the hero last spent anger.
    bool useSpecialSkill = false;
    bool useSuperSkill = false;
    const HeroEntity* heroEntity = nullptr;

    void Init(int type, bool battle, int path) override;
    void SetConfig(const HeroEntity& row, bool assist);
    // The hero's skills at their present levels.
    const SkillList& GetSkills();

    void InitAnger(float v) { CurAnger = v; }
    // For the endless mode, where the day's first run begins with enough anger for the big skill.
    void SetStartBattleAnger(int towerIndex, bool endlessTadayFirstOpen, float v);
    void SetAnger(int v, bool killEnemy) override;
    void DeductAnger(float v);
    void ClearAnger() override;
    // Whether the anger has reached a skill's cost since the last call.
    bool CanUseSkill();
    bool CanUseSpecialSkill() const { return CurAnger >= float(skillAnger); }
    bool CanUseSuperSkill() const { return CurAnger >= float(superSkillAnger); }

    void SetTowerId(Vector3 direction, int towerId);
    void SetHp(const AttackHit& hit, HitList) override;
    void Clear() override;

  private:
    void InitSkills();
    // Adds a skill with all its levels, for the effect editor.
    void AddAllLevels(int skillId);
    void FindAngerCosts();
    void OpenEnergyEffect();
    void CloseEnergyEffect();

    Ref<SceneObject> energyTickEffect_;
};

}  // namespace lordward
