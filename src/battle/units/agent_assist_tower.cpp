/*
 * Fills a tower from its config row, with its skills at level 1, and calls back when it has enough
 * anger.
 */
#include "battle/units/agent_assist_tower.h"

#include "assist_tower_entity.pb.h"
#include "heroes/skill_manager.h"
#include "skill_level_entity.pb.h"

namespace lordward {

void AgentAssistTower::SeConfig(const AssistTowerEntity& row) {
    id = row.Id();
    renewalAnger = row.AngerRecoverValue();
    angerBaseRecSpeed = 1;
    attackBaseValue = row.AttackBaseValue();
    attackGrowUp = row.AttackGrowUp();
    SetModel(row.ModelId());
    offset = Vector3(0);
    for (int skillId : row.SkillIds()) {
        if (const auto* skill = SkillManager::Instance().GetSkillLevelConfig(skillId, 1))
            skills.push_back(skill);
    }
    // The first skill that was found sets the cost.
    if (!skills.empty()) skillAnger = skills.front()->AngerConsume();
}

void AgentAssistTower::SetLocation(Vector3 position, Vector3 direction) {
    birthPos = position;
    birthDir = direction;
}

void AgentAssistTower::SetAnger(int v, bool) {
    CurAnger += float(v);
    // The tower doesn't remember an announcement: with a cost of 50, gains to 60 and then to 70
    // both run callBack.
    if (CanUseSkill()) callBack();
}

}  // namespace lordward
