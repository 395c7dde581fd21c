/*
 * Carries out what the controllers of the single unit kinds decide: it plays a skill's action,
 * effects and sound, and releases the shot after a delay. A strike at a target stays in
 * pendingShots_ until its timer fires, so it can be restarted or dropped in between; a skill aimed
 * at a point isn't kept there. InitData has to run first, because it sets the mAgent that the
 * other methods use. Anger and triggers advance when a derived controller calls UpdateAnger and
 * SkillStrike.
 */
#include "battle/controllers/agent_base_controller.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/units/unit_look.h"
#include "engine/stage/box_collider.h"
#include "foundation/clock_timer.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/battle_audio_manager.h"

namespace lordward {

// A strike that has begun, but hasn't left yet.
struct AgentBaseController::Shot {
    const SkillLevelEntity* skill;
    Ref<Agents> target;

    // Combat recognizes a pending strike by this. The skill is compared by its address, not by its
    // values.
    bool operator==(const Shot& other) const { return skill == other.skill && target == other.target; }
};

void AgentBaseController::InitData(Agents& agent) {
    mAgent = &agent;
    agentAnimator = Owner()->GetBelow<Animator>(true);
    UnitLook::Reset(*Owner());
    agent.combatBack = Bind<&AgentBaseController::BeCombat>(this);
}

void AgentBaseController::SetBoxCollider() {
    auto* collider = Owner()->GetOrAdd<BoxCollider>();
    collider->SetEnabled(true);
    collider->center = mAgent->colliderCenter;
    collider->size = mAgent->colliderSize;
}

void AgentBaseController::PrepareSkill(const SkillLevelEntity& skill) {
    PlaySkillAction(skill);
    CreatPrepareEffect(skill);
    BattleAudioManager::Instance().PlaySound(Owner(), BattleSoundType::PrepareSound, &skill, true);
}

void AgentBaseController::Combat(const SkillLevelEntity& skill, Agents& target, bool isPassiveSkill) {
    PlaySkillAction(skill);
    // A passive skill plays at normal speed, however fast the unit attacks.
    const float speed = isPassiveSkill ? 1 : GetAttackSpeed();
    CreatPrepareEffect(skill, speed);
    BattleAudioManager::Instance().PlaySound(Owner(), BattleSoundType::PrepareSound, &skill, true);
    // Stays 0 for kinds that don't wait. Otherwise the delay shrinks with the animation: a release
    // time of 0.6 seconds at speed 1.5 gives 0.4. A speed of 0 also leaves it at 0, which avoids a
    // division by zero.
    float delay = 0;
    if (CalculateManager::NeedWaitTime(skill.SkillDamageType()) && speed > 0)
        delay = skill.SkillReleaseTime() / speed;

    // If the same strike is still pending, it begins anew instead of becoming two.
    const Shot shot{&skill, &target};
    auto pending =
        std::ranges::find_if(pendingShots_, [&](const Boxed& box) { return box.As<Shot>() == shot; });
    if (pending == pendingShots_.end()) pending = pendingShots_.insert(pending, Boxed(shot));
    ClockTimer::AddFixed(Owner(), Bind<&AgentBaseController::CreatNormalAmmoObj>(this), delay, 0, true,
                         {*pending});
}

void AgentBaseController::CreatNormalAmmoObj(const Params& params) {
    // The list decides whether the strike still counts. DropPendingShot removes the entry but
    // doesn't stop the timer, which then finds nothing to erase and ends here. The shot is read
    // from params, which still hold it after the entry is gone.
    if (std::erase(pendingShots_, params.at(0)) == 0) return;
    const Shot& shot = params.at(0).As<Shot>();
    if (!CalculateManager::HaveThisAgent(shot.target.Get())) return;
    BattleManager::Instance().actionManager->CreatAmmoObj(*shot.skill, *mAgent, shot.target.Get());
}

// New strikes are added at the end, so the first entry is the one that has been pending longest.
void AgentBaseController::DropPendingShot() {
    if (!pendingShots_.empty()) pendingShots_.erase(pendingShots_.begin());
}

void AgentBaseController::Combat(const SkillLevelEntity& skill, Vector3 point, Agents* target, float time) {
    // The lambda runs after this call has returned. It therefore keeps the target as a Ref and
    // asks for it only at the release, while the skill is held by reference and has to outlive the
    // timer.
    auto release = [this, &skill, point, target = Ref<Agents>(target)] {
        BattleManager::Instance().actionManager->CreatAmmoObj(skill, point, *mAgent, nullptr, target.Get());
    };
    // Only the rest of the action is waited for: with a release time of 0.8 and 0.5 seconds
    // already played, 0.3 remain. If more than 0.8 have passed, the skill is released without
    // delay.
    ClockTimer::AddFixed(Owner(), Bind(this, release), std::max(0.0f, skill.SkillReleaseTime() - time));
}

void AgentBaseController::PlayAnimator(const std::string& state) {
    if (agentAnimator) agentAnimator->Play(state);
}

void AgentBaseController::PlaySkillAction(const SkillLevelEntity& skill) {
    const SkillEntity* row = SkillManager::Instance().GetSkillConfigById(skill.SkillId());
    if (row) PlayAnimator(row->ActionName());
}

void AgentBaseController::OnAnimatorEvent(const std::string& name) {
    if (name == "AnimStatePause" && agentAnimator) agentAnimator->unscaledTime = false;
}

void AgentBaseController::MakeTriggers() {
    // Old triggers have to go first, or a second call would let each skill fire twice. A skill
    // whose condition has no trigger gets no entry.
    skillTriggerList_.clear();
    for (const SkillLevelEntity* skill : skills) {
        if (auto trigger = CalculateManager::GetTrigger(skill->TriggerCondition())) {
            trigger->Init(*mAgent, *skill);
            skillTriggerList_.push_back(std::move(trigger));
        }
    }
}

void AgentBaseController::SkillStrike(int condition, float deltaTime) {
    for (std::size_t i = 0; i < skillTriggerList_.size(); ++i) {
        TriggerBase& trigger = *skillTriggerList_[i];
        if (trigger.Skill().TriggerCondition() == condition) trigger.Tick(deltaTime);
    }
}

void AgentBaseController::StartAnger() {
    gathersAnger_ = true;
    // The first gain comes after a full interval, not at the start.
    untilAnger_ = mAgent->angerBaseRecSpeed;
    ShowAngerBar();
}

void AgentBaseController::UpdateAnger(float deltaTime) {
    if (!gathersAnger_) return;
    untilAnger_ -= deltaTime;
    if (untilAnger_ > 0) return;
    // The countdown begins again at the full interval, and what the frame overshot is dropped. One
    // call thus brings at most one gain, however long the frame was.
    untilAnger_ = mAgent->angerBaseRecSpeed;
    mAgent->SetAnger(int(mAgent->GetAngerRenewal()), false);
    SetAngerBar();
}

}  // namespace lordward
