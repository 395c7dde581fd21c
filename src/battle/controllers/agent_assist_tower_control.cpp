/*
 * Runs the anger skill of a tower, for which only the first entry of its skill list is used. From
 * the start of the battle OnUpdate lets anger grow. When the unit calls its callBack,
 * CalculateAnge prepares the aiming and shows the ready effect, and the aiming in turn gets
 * SpecialSkill as its callback, which spends the anger and releases the skill.
 */
#include "battle/controllers/agent_assist_tower_control.h"

#include "battle/battle_constants.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/map/map_manger.h"
#include "engine/core/checked.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "skill_level_entity.pb.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

void AgentAssistTowerControl::InitData(Agents& agent) {
    AgentBaseController::InitData(agent);
    MapManger::SetTagAndLayer(Owner(), TagType::TAG_TYPE_ASSIST_TOWER);
    SetBoxCollider();
    skills = agent.skills;
    // The methods below take skills.front() without a check, so a tower without skills must not
    // get past this point.
    if (skills.empty()) throw MissingData("assist tower " + std::to_string(agent.id) + " has no skill");
    agent.callBack = Bind<&AgentAssistTowerControl::CalculateAnge>(this);
    if (CalculateManager::CanDrawLine(skills.front()->SkillDamageType())) aiming_.AddLine(Owner(), 0.1f);
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START,
                                 Bind<&AgentAssistTowerControl::OnBattleStart>(this));
}

void AgentAssistTowerControl::OnBattleStart() { StartAnger(); }

void AgentAssistTowerControl::OnUpdate(float deltaTime) { UpdateAnger(deltaTime); }

void AgentAssistTowerControl::CalculateAnge() {
    if (angerBar_) angerBar_->SetSkillEffect(false);
    const bool canAim = aiming_.Prepare(*this, *skills.front(), Owner()->Position(),
                                        Bind<&AgentAssistTowerControl::SpecialSkill>(this), nullptr);
    // This can be called again while the last ready effect still shows; without the check a second
    // one would be laid over it.
    if (!canAim || (readyEffect_ && readyEffect_->IsActive())) return;
    readyEffect_ = CreatEffect(ConstantPrefab::specailReadyEffect, EffectOffsetType::DOWN, 1.5f);
}

void AgentAssistTowerControl::SpecialSkill(Vector3 point, Agents* target, float time) {
    QZMsgDispatcher::FireMsg(SceneEvent::SKILL_CAST);
    // The anger is cleared before the bar is set, so that the bar shows the spent state.
    mAgent->ClearAnger();
    SetAngerBar();
    Combat(*skills.front(), point, target, time);
}

}  // namespace lordward
