// How a monster enters the field, how blows change it, and how it uses its skills.
#include <algorithm>
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/hooks.h"
#include "battle/map/map_manger.h"
#include "battle/skill_damage_type.h"
#include "battle/units/unit_look.h"
#include "buff_Entity.pb.h"
#include "config/global_config.h"
#include "engine/core/random.h"
#include "engine/core/tween.h"
#include "foundation/clock_timer.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "model_entity.pb.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/models/model_animator_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

// The cast is unchecked, so this controller may be attached to an AgentMonster and to no other
// kind of unit.
AgentMonster& AgentMonsterController::Monster() const { return static_cast<AgentMonster&>(*mAgent); }

// The base class comes first, as the rest needs mAgent. The walk animation starts before the path
// index is set, because SetPathIndex fades to the jump if the lane begins with one.
void AgentMonsterController::InitData(Agents& agent) {
    AgentBaseController::InitData(agent);
    moveSpeed = agent.GetMoveSpeed();
    // Noted once on entry: IsEnd will not hurt a lord who joins the battle after this monster.
    haveTargetAgent_ = BattleManager::Instance().agentManager->MainHeroAgent() != nullptr;
    MakeBody();
    PlayAnimator("Walk");
    // A monster from a saved battle goes on from its old place towards its old node. A new one
    // starts with node 0 and looks at node 1.
    if (const auto& restored = Monster().restored) {
        Owner()->SetLocalPosition(restored->position);
        Owner()->SetLocalEuler(restored->direction);
        SetPathIndex(restored->pathIndex);
    } else {
        SetPathIndex(0);
        Face(1);
    }
    if (isBoss) battleHooks.warnOfBoss();
    InitHpBar();
    selfDecHp_ = BattleMode::Current().SelfDecHp();
    // The first loss comes after one full period, not at once.
    untilDecHp_ = selfDecHp_.period;
}

void AgentMonsterController::MakeBody() {
    AgentMonster& monster = Monster();
    MapManger::SetTagAndLayer(Owner(), TagType::TAG_TYPE_MONSTER);
    SetBoxCollider();
    isBoss = monster.isWorldBoss || monster.id == BattleManager::Instance().curStoryBossId;
    skills = monster.skills;
    MakeTriggers();
    for (const SkillLevelEntity* level : skills) {
        const SkillEntity* skill = SkillManager::Instance().GetSkillConfigById(level->SkillId());
        // One skill with an animation of its own is enough to set this for the monster as a whole.
        hasSkillAnimation_ |= skill && monster.modelEntity &&
                              ModelAnimatorManager::Instance().HasAnimatorStateForName(
                                  monster.modelEntity->Id(), skill->ActionName());
    }
}

// FindTarget comes before IsEnd, which reads the hasTarget_ it clears at the last node. Both IsEnd
// and DeductHp can kill the monster, and a dead one must not use skills or walk on in the same
// tick.
void AgentMonsterController::OnUpdate(float deltaTime) {
    if (isDie_) return;
    FindTarget();
    if (IsEnd()) return;
    OpenInvincible(deltaTime);
    DeductHp(deltaTime);
    if (isDie_) return;
    UpdateHpBarPos();
    UpdateFlash(deltaTime);
    SkillStrike(SkillTriggerCondition::INTERVAL_DISTANCE, deltaTime);
    SkillStrike(SkillTriggerCondition::INTERVAL_TIME, deltaTime);
    if (!OnStrikeFly() && !StopMove() && !useSkillStopMove) OnMove(deltaTime);
}

// Comes after the health has changed, for blows as well as for the loss over time in DeductHp. The
// latter passes no skill, so it can set off a skill that waits for low health but is not counted
// as an attack.
void AgentMonsterController::BeCombat(const SkillLevelEntity* skill, bool isDie, HitList hitList) {
    UpdateHpBar();
    ResetPosition(skill);
    CreatBeAttackEffect(skill, hitList);
    isDie_ = isDie;
    if (isDie) return BeKilled(hitList);
    if (CalculateManager::IsPlaySoundAnfCreateEffect(hitList, true)) {
        BattleAudioManager::Instance().PlaySound(Owner(), BattleSoundType::BeAttackSound, skill, true);
    }
    Flash();
    SkillStrike(SkillTriggerCondition::UNDER_BLOOD, 0);
    if (skill) SkillStrike(SkillTriggerCondition::BE_ATTACK_COUNT, 0);
}

// Some skills send monsters back to the start of their lane. Each one gets a place of its own there, as
// monsters at the same point would walk on as one.
void AgentMonsterController::ResetPosition(const SkillLevelEntity* skill) {
    const int kind = skill ? skill->SkillDamageType() : 0;
    const bool sendsBack = kind == SkillDamageType::TRANSFER_ALONE || kind == SkillDamageType::TRANSFER_GROUP;
    if (!sendsBack || mAgent->Invincible) return;
    Tween::StopAllOf(Owner());  // the monster may have been tossed into the air
    const AgentMonster::Path& path = Monster().pathNodes;
    // A lane with fewer than two nodes has no first stretch, so the monster returns to its place
    // of birth.
    if (path.size() < 2) return Owner()->SetLocalPosition(mAgent->birthPos);
    Owner()->SetPosition(glm::mix(path[0], path[1], Random::Range(0.0f, 1.0f)));
    // The monster now stands between nodes 0 and 1, so its next node is 1, or 0 if it walks in
    // reverse. SetPathIndex also ends a jump and restores the walking speed.
    SetPathIndex(mAgent->isReverse ? 0 : 1);
    Face(2);
}

// A flash is short and fades. Under many blows there is a pause between two flashes, in which the monster can
// be seen.
void AgentMonsterController::Flash() {
    constexpr float withPause = 0.3f;
    // A blow that falls within the 0.3 s of a running flash does not start it again, or steady
    // fire would keep the monster bright.
    if (flashTime_ <= 0) flashTime_ = withPause;
}

void AgentMonsterController::UpdateFlash(float deltaTime) {
    if (flashTime_ <= 0) return;
    constexpr float pause = 0.15f, brightest = 0.8f;
    // Brightness falls from 0.8 at 0.3 s left to 0.4 at 0.225 s and 0 at 0.15 s. The rest of the
    // time is the pause.
    UnitLook::SetFlash(*Owner(), brightest * std::max(0.0f, flashTime_ / pause - 1));
    flashTime_ -= deltaTime;
}

// After some time the world boss can't be hurt any more.
void AgentMonsterController::OpenInvincible(float deltaTime) {
    if (!mAgent->isWorldBoss || mAgent->Invincible) return;
    // Time counts while the boss is up and stands still while he rises. Rise does not set it back,
    // so it runs on across his levels.
    openTime_ += deltaTime;
    if (openTime_ < float(GlobalConfig::Instance().worldBossOpenInvincibleTime)) return;
    mAgent->ResetBuff2();
    mAgent->Invincible = true;
    const Vector3 middle =
        Owner()->Position() + CalculateManager::SetEffectPos(mAgent->modelEntity, EffectOffsetType::MIDDLE);
    CalculateManager::LoadEntity(ConstantPrefab::Invincible, middle, nullptr, Owner());
}

void AgentMonsterController::DeductHp(float deltaTime) {
    if (selfDecHp_.period <= 0) return;
    untilDecHp_ -= deltaTime;
    if (untilDecHp_ > 0) return;
    // Adding the period, instead of starting from it, keeps the overshoot: a tick that ends 0.01 s
    // late shortens the next wait by as much, so losses don't drift.
    untilDecHp_ += selfDecHp_.period;
    const float loss =
        selfDecHp_.isShare ? std::ceil(mAgent->GetMaxHp() * selfDecHp_.amount) : selfDecHp_.amount;
    mAgent->DeductHp(loss, true, true);
    if (mAgent->IsDie()) {
        BattleAudioManager::Instance().PlayDieSound(Owner(), mAgent->id, true);
        CreatEffect(ConstantPrefab::DieEffect, EffectOffsetType::MIDDLE, 2);
    } else {
        CreatEffect(ConstantPrefab::BeFire, EffectOffsetType::MIDDLE, 1);
    }
    BeCombat(nullptr, mAgent->IsDie(), HitList{});
}

// Without a release time the buffs go out at once. Otherwise the monster stands still until
// SendBuff clears useSkillStopMove. The skill is held by reference until then, so its table row
// must outlive the timer.
void AgentMonsterController::SkillTick(const SkillLevelEntity& skill) {
    if (hasSkillAnimation_ && !isDie_) PlaySkillAction(skill);
    if (skill.SkillReleaseTime() <= 0) return SendBuff(skill);
    CreatPrepareEffect(skill);
    useSkillStopMove = true;
    ClockTimer::AddFixed(Owner(), Bind(this, [this, &skill] { SendBuff(skill); }), skill.SkillReleaseTime());
}

void AgentMonsterController::SendBuff(const SkillLevelEntity& skill) {
    useSkillStopMove = false;
    for (int buffId : skill.BuffId()) {
        const BuffEntity* buff = HeroManager::Instance().GetBuffConfigById(buffId);
        if (!buff) continue;
        CalculateManager::Gpids targets;
        // The enemies of a monster are the heroes. For other kinds of target the list stays empty
        // and the buff is given to nobody.
        if (buff->BuffTarget() == BuffTargetType::ENEMY_ALL)
            targets = CalculateManager::GetAllEnemyGpid(AgentType::HERO);
        if (buff->BuffTarget() == BuffTargetType::SELF) targets = {mAgent->gpid};
        for (const std::string& gpid : targets) {
            BattleManager::Instance().bufferManager->AddBuff(gpid, mAgent->gpid, buffId, &skill);
        }
    }
}

void AgentMonsterController::SetUseSkillState(bool on, const std::string& actionName) {
    if (!on) PlayAnimator(actionName);
}

}  // namespace lordward
