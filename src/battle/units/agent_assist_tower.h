#pragma once

#include "battle/units/agents.h"

class AssistTowerEntity;

namespace lordward {

// A tower that gathers anger for its one skill, which the player aims.
class AgentAssistTower : public Agents {
  public:
    int attackBaseValue = 0;
    int attackGrowUp = 0;  // added to the attack for each level of the player above the first
    int skillAnger = 0;    // the anger that the tower's skill costs

    void SeConfig(const AssistTowerEntity& row);
    void SetLocation(Vector3 position, Vector3 direction);
    void SetAnger(int v, bool killEnemy) override;
    bool CanUseSkill() const { return CurAnger >= float(skillAnger); }
    void ClearAnger() override { CurAnger = 0; }
    void Clear() override { ClearAnger(); }
};

}  // namespace lordward
