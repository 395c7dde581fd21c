/*
 * Drives a boss through a cycle of waiting, drawing a skill and striking. While attackInterval_
 * runs down, the boss turns to its target; then GetSkill draws, GetTargetAgent picks the heroes
 * and leaves their ids in enemyGpids_, and a timer calls Strike after the skill's release time.
 * Strike reads that shared list only when it runs, so the ids have to be chosen before and must
 * stay unchanged until then. The health bar is hidden until the battle starts.
 */
#include "battle/controllers/agent_guild_monster_boss_control.h"

#include <algorithm>
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/resources/effect_life_time.h"
#include "battle/skills/action_manager.h"
#include "config/global_config.h"
#include "effect_entity.pb.h"
#include "engine/core/random.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/skill_manager.h"
#include "model_entity.pb.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "ui/models/model_animator_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

void AgentGuildMonsterBossControl::InitData(Agents& agent) {
    AgentBaseController::InitData(agent);
    MakeBody();
    PlayAnimator("Stand");
    InitHpBar();
    if (hpBar_) hpBar_->Owner()->SetActive(false);
    superSkillTriggerTime_ = float(GlobalConfig::Instance().guildMonsterSuperSkillTrrigerTime);
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_BATTLE_START,
                                 Bind<&AgentGuildMonsterBossControl::OnBattleStart>(this));
}

void AgentGuildMonsterBossControl::OnBattleStart() {
    if (hpBar_) hpBar_->Owner()->SetActive(true);
}

void AgentGuildMonsterBossControl::OnUpdate(float deltaTime) {
    if (mAgent->IsDie()) return;
    UpdateHpBarPos();
    UpdateFlash(deltaTime);
    Attack(deltaTime);
}

void AgentGuildMonsterBossControl::Attack(float deltaTime) {
    constexpr float pause = 0.5f;
    // Counted before the returns below, so the time until the last skill takes over also passes
    // while the boss waits or can't act.
    superSkillTriggerTime_ -= deltaTime;
    if (StopMove() || OnStrikeFly()) return;
    // The frame that uses up the interval still returns here; the attack follows in the next one.
    if (attackInterval_ > 0) {
        FaceToTarget();
        attackInterval_ -= deltaTime;
        return;
    }
    const SkillLevelEntity* skill = GetSkill();
    if (!skill) return;
    const SkillEntity* row = SkillManager::Instance().GetSkillConfigById(skill->SkillId());
    // Set before a target is sought, so a boss that finds no hero also waits the whole interval
    // before it looks again. An animation of 1.5 seconds gives 0.5 + 1.5 = 2 seconds.
    attackInterval_ =
        pause + ModelAnimatorManager::Instance().GetAnimatorLength(
                    mAgent->modelEntity ? mAgent->modelEntity->Id() : 0, row ? row->ActionName() : "");
    targetAgent = GetTargetAgent(*skill);
    if (!targetAgent) return;
    PlaySkillAction(*skill);
    CreatSkillEffect(skill->SkillEffect());
    ClockTimer::AddFixed(Owner(), Bind(this, [this, skill] { Strike(*skill); }), skill->SkillReleaseTime());
}

// Draws one of the skills with the same chance, except for the last one.
const SkillLevelEntity* AgentGuildMonsterBossControl::GetSkill() const {
    if (skills.empty()) return nullptr;
    if (superSkillTriggerTime_ <= 0 || skills.size() == 1) return skills.back();
    // At least two skills are left here, so the divisor isn't 0. With four skills the first three
    // get 33.3 each: a draw of 50 is above 33.3 but not above 66.7, which gives index 1. The bound
    // index + 2 keeps the last skill out of the draw.
    const float share = 100.0f / float(skills.size() - 1);
    const auto drawn = float(Random::Range(0, 100));
    std::size_t index = 0;
    while (index + 2 < skills.size() && share * float(index + 1) < drawn) ++index;
    return skills[index];
}

// A skill for several targets takes living heroes from the front of the list: of five heroes, a
// TargetCount of 3 strikes the first three, and the boss faces the first. With a count of 1 or
// less, one hero is drawn at random.
Agents* AgentGuildMonsterBossControl::GetTargetAgent(const SkillLevelEntity& skill) {
    std::vector<Agents*> heroes;
    for (const auto& hero : BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO)) {
        if (!hero->IsDie()) heroes.push_back(hero.get());
    }
    // Cleared before the return below, so that no ids of an earlier attack remain when no hero
    // lives.
    enemyGpids_.clear();
    if (heroes.empty()) return nullptr;
    if (skill.TargetCount() > 1) {
        heroes.resize(std::min(heroes.size(), std::size_t(skill.TargetCount())));
    } else {
        heroes = {heroes[std::size_t(Random::Range(0, int(heroes.size())))]};
    }
    for (const Agents* hero : heroes) enemyGpids_.push_back(hero->gpid);
    return heroes.front();
}

void AgentGuildMonsterBossControl::FaceToTarget() {
    if (!targetAgent || !targetAgent->obj) return;
    const Quaternion towards = LookRotation(targetAgent->obj->Position() - Owner()->Position());
    // Each call turns the boss by half of the angle that is left: 80 degrees become 40, then 20.
    Owner()->SetRotation(glm::slerp(Owner()->Rotation(), towards, 0.5f));
}

void AgentGuildMonsterBossControl::Strike(const SkillLevelEntity& skill) {
    CreatSkillEffect(skill.AttackPrepareEffect());
    // The damage is rolled once per strike, so all heroes in the list are sent the same value.
    ActionManager::FireEvent({.agentType = AgentType::HERO,
                              .gpids = enemyGpids_,
                              .hurtValue = float(GetHurtValue(skill)),
                              .skillEntity = &skill});
}

int AgentGuildMonsterBossControl::GetHurtValue(const SkillLevelEntity& skill) const {
    const std::vector<int>& setting = GlobalConfig::Instance().bossAttackParameter;
    if (setting.size() < 2) return 0;
    // BaseHurtValue serves as a spread in percent here, not as damage. With settings 2 and 50 and
    // a maximum of 10000 health, the power is 10000 ^ 0.5 * 2 = 200. A SkillPower of 150 makes it
    // 300, and a spread of 10 leads to a value from 270 to 330, cut to a whole number.
    const auto spread = float(skill.BaseHurtValue());
    const float power = std::pow(mAgent->GetMaxHp(), float(setting[1]) / 100) * float(setting[0]);
    return int(power * float(skill.SkillPower()) / 100 * (1 + Random::Range(-spread, spread) / 100));
}

template <class Ids>
void AgentGuildMonsterBossControl::CreatSkillEffect(const Ids& effects) {
    for (int id : effects) {
        const EffectEntity* row = ViewManager::Instance().GetEffectEntityById(id);
        if (!row) continue;
        // An effect without a hang point, or with one that the model lacks, is placed at the boss
        // itself instead of being left out.
        SceneObject* hang = row->HangPoint().empty() ? Owner() : Owner()->Descendant(row->HangPoint());
        if (!hang) hang = Owner();
        SceneObject* effect = CalculateManager::LoadEntity(row->Path(), hang->Position(), hang, hang);
        if (effect) effect->GetOrAdd<EffectLifeTime>()->Init(row->LifeTime());
    }
}

}  // namespace lordward
