/*
 * Binds a trigger to its unit and skill; Init has to run before Strike or Value, which both use
 * the pointers that it stores.
 */
#include "battle/triggers/trigger_base.h"

#include "battle/controllers/agent_base_controller.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

void TriggerBase::Init(Agents& agent, const SkillLevelEntity& skill) {
    attackAgent = &agent;
    skillEntity = &skill;
}

void TriggerBase::Strike() const { attackAgent->agentController->SkillTick(*skillEntity); }

float TriggerBase::Value(int place) const { return NumberAt(skillEntity->TriggerConditionValues(), place); }

}  // namespace lordward
