// A hero's anger skills, and the conditions of its talent.
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "foundation/qz_msg_dispatcher.h"
#include "hero_entity.pb.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"
#include "ui/models/model_animator_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

// Runs as the unit's callBack, set in InitData. The skill chosen here is the one that SpecialSkill
// casts and that auto battle looks for targets with. The ready flag is set even if the skill has
// no aiming control; only the ready effect depends on the control.
void AgentHeroController::CreatSkillJoystick() {
    const bool isSuper = Hero().useSuperSkill;
    specailSkillReady_ = true;
    curSkill_ = isSuper ? superSkill : specailSkill;
    if (angerBar_) angerBar_->SetSkillEffect(isSuper);
    const bool canAim =
        aiming_.Prepare(*this, *curSkill_, mAgent->birthPos, Bind<&AgentHeroController::SpecialSkill>(this),
                        Bind<&AgentHeroController::ChangeNormalAttack>(this));
    if (canAim) ShowReady(isSuper);
}

void AgentHeroController::ShowReady(bool isSuper) {
    ReclaimReadyEffect();
    readyEffect_ = CalculateManager::LoadEntity(
        isSuper ? ConstantPrefab::superReadyEffect : ConstantPrefab::specailReadyEffect, Owner()->Position());
}

void AgentHeroController::ReclaimReadyEffect() {
    if (readyEffect_) EntityMgr::ReclaimObject(readyEffect_->Name(), readyEffect_.Get());
    readyEffect_ = nullptr;
}

// Both the aiming control and UseAngerSkill end here. Without a chosen skill nothing is spent or
// cast.
void AgentHeroController::SpecialSkill(Vector3 point, Agents* target, float time) {
    if (!curSkill_) return;
    const SkillLevelEntity& skill = *curSkill_;
    specailSkillReady_ = false;
    QZMsgDispatcher::FireMsg(SceneEvent::SKILL_CAST);
    TalentStrike(SkillTriggerCondition::INITIATIVE_SKILL);
    onUseSpecialSkill = true;
    FaceTo(point);
    // The hero is busy for the rest of the action, and time spent aiming counts only up to the
    // release. With an action of 2 s and a release at 0.5 s, letting go at 0.8 s leaves 1.5 s.
    curAttackTime_ = ActionLength(&skill) - std::min(time, skill.SkillReleaseTime());
    Hero().useSuperSkill ? Hero().ClearAnger() : Hero().DeductAnger(float(skill.AngerConsume()));
    SetAngerBar();
    ReclaimReadyEffect();
    Combat(skill, point, target, time);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_USE_ANGER_SKILL, {mAgent->gpid});
}

// Drops a normal attack that has not yet reached its release. With an interval of 1.5 s, 1.3 s
// left and speed 2, the action has played 0.2 * 2 = 0.4 s; a release at 0.5 s is still to come, so
// the shot is dropped.
void AgentHeroController::ChangeNormalAttack() {
    if (!curSkillEntity_) return;
    const float sinceAttack = intervalAttackTime_ - curAttackTime_;
    changeNormalSkill = sinceAttack * attackSpeed_ < curSkillEntity_->SkillReleaseTime();
    if (changeNormalSkill) DropPendingShot();
}

float AgentHeroController::ActionLength(const SkillLevelEntity* skill) const {
    const SkillEntity* row = SkillManager::Instance().GetSkillConfigById(skill->SkillId());
    return ModelAnimatorManager::Instance().GetAnimatorLength(Hero().heroEntity->ModelId(),
                                                              row ? row->ActionName() : "");
}

void AgentHeroController::TalentStrike(int condition, float deltaTime) {
    if (!talentSkill || talentSkill->TalentType() != TalentType::TOWER_PVE) return;
    if (talentSkill->TriggerCondition() != condition) return;
    if (condition == SkillTriggerCondition::INTERVAL_TIME) {
        talentTickTime_ += deltaTime;
        // The time adds up over the frames until it reaches the interval, then starts again from
        // zero.
        if (talentTickTime_ < NumberAt(talentSkill->TriggerConditionValues(), 1)) return;
        talentTickTime_ = 0;
    }
    QZMsgDispatcher::FireMsg(SceneEvent::ON_TALENT_UPDATE, {mAgent->gpid, talentSkill});
}

void AgentHeroController::SceneHeroUseAngerSkill(const std::string& gpid) {
    // A talent has one condition, so at most one of these two calls fires it. The hero's own cast
    // counts only for the condition that includes itself.
    TalentStrike(SkillTriggerCondition::OUR_USE_ANGERSKILL_INCLUDE_SELF);
    if (gpid != mAgent->gpid) TalentStrike(SkillTriggerCondition::OUR_USE_ANGERSKILL_EXCLUDE_SELF);
}

void AgentHeroController::KillEnemy() { TalentStrike(SkillTriggerCondition::KILLER_ANYONE); }

}  // namespace lordward
