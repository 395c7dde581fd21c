/*
 * Fills a monster from one of four kinds of config row and works out what a blow does to it. Each
 * SetConfig takes the shared columns through TakeRow and then sets health and the rest in its own
 * way; ordinary monsters and the world boss get a lane, while the other two bosses get a fixed
 * place. SetHp sends a blow through GetHurtValue, reports the damage of hero skills to the battle
 * window, and then takes the health.
 */
#include "battle/units/agent_monster.h"

#include <cmath>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/hooks.h"
#include "battle/modes/battle_mode.h"
#include "battle/modes/layout_of.h"
#include "battle/waves/monster_manager.h"
#include "engine/core/checked.h"
#include "heroes/skill_manager.h"
#include "map_path_entity.pb.h"
#include "monster_entity.pb.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "society_boss_entity.pb.h"
#include "wild_boss_entity.pb.h"
#include "world_boss_entity.pb.h"

namespace lordward {

// Reads pathNodes and pathId, so a lane must be stored before the call. Without a lane, birthPos
// is left for the caller to set.
template <class Row>
void AgentMonster::TakeRow(const Row& row) {
    id = row.Id();
    name = row.Name();
    physicalNeut_ = row.PhysicalNeutValue();
    magicNeut_ = row.MagicNeutValue();
    SetModel(row.ModelId());
    for (int skillId : row.SkillIds()) {
        if (const auto* skill = SkillManager::Instance().GetSkillLevelConfig(skillId, 1))
            skills.push_back(skill);
    }
    if (!pathNodes.empty()) birthPos = pathNodes.front();
    if (const MapPathEntity* path = MonsterManager::Instance().GetMapPathConfigById(pathId)) {
        for (const auto& jump : path->SpecialPath()) specialPaths.emplace_back(jump.Start(), jump.End());
    }
}

void AgentMonster::SetConfig(const MonsterEntity& row, const Path& lane, int lanePathType, float hpRatio) {
    pathType = lanePathType;
    pathNodes = lane;
    TakeRow(row);
    type = row.Type();
    moveSpeed = row.MoveSpeed();
    angerValue = row.AngerValue();
    baseBattleProp.Init(row.BaseBattleProp());
    // The mode decides the final maximum, starting from the row's own, so health is filled only
    // after this.
    baseBattleProp.SetPveInstanceMaxHp(BattleMode::Current().MonsterHp(row, baseBattleProp.MaxHp(), hpRatio));
    preHp = curHp = GetMaxHp();
}

void AgentMonster::SetConfig(const WorldBossEntity& row, const Path& lane, float hp, float maxHp) {
    isWorldBoss = true;
    pathNodes = lane;
    TakeRow(row);
    moveSpeed = row.MoveSpeed();
    baseBattleProp.SetAttack(float(row.Attack()));
    InitWorlfBossHp(maxHp);
    // InitWorlfBossHp has just filled the health, so the boss's present health must be set after
    // it: with 300 of 1000, preHp is 1000 and curHp 300.
    curHp = hp;
}

// The two rows name their direction column differently, so the caller passes it in. The first
// position and the first direction are used.
template <class Row>
void AgentMonster::TakeStandingBoss(const Row& row, const CoordinateList& directions, float hp, float maxHp) {
    TakeRow(row);
    birthPos = ToVector3(lordward::At(row.BirthTipsPosition(), 0));
    birthDir = ToVector3(lordward::At(directions, 0));
    baseBattleProp.SetPveInstanceMaxHp(maxHp);
    baseBattleProp.SetAttack(float(row.Attack()));
    preHp = maxHp;
    curHp = hp;
}

void AgentMonster::SetConfig(const WildBossEntity& row, float hp, float maxHp) {
    TakeStandingBoss(row, row.BirthTipsDirection(), hp, maxHp);
}

void AgentMonster::SetConfig(const SocietyBossEntity& row, float hp, float maxHp) {
    TakeStandingBoss(row, row.BirthTipsDirction(), hp, maxHp);
}

void AgentMonster::InitWorlfBossHp(float v) {
    baseBattleProp.SetPveInstanceMaxHp(v);
    preHp = curHp = v;
}

void AgentMonster::SetHp(const AttackHit& hit, HitList) {
    // A blow without damage leaves no trace: even the attacker's group isn't recorded.
    if (hit.hurtValue <= 0) return;
    SetAttackGpid(hit.attackGpId);
    realHurtValue = GetHurtValue(hit);
    if (realHurtValue <= 0) return;
    BattleManager& battle = BattleManager::Instance();
    // This comes after the rounding in GetHurtValue, so fractions are possible: 101 at a ratio of
    // 0.5 is 50.5, of which the damage box counts 50.
    if (BattleMode::Current().HasInjuryRatio()) realHurtValue *= battle.injuryRatio;
    // In the effect editor the number still appears, but the monster loses no health and the
    // damage box counts nothing.
    if (!battle.isEffectEditorOpen) {
        const auto* skill = hit.skillEntity
                                ? SkillManager::Instance().GetSkillConfigById(hit.skillEntity->SkillId())
                                : nullptr;
        if (skill &&
            (skill->Type() == BaseEntity::TowerSmallSkill || skill->Type() == BaseEntity::TowerBigSkill)) {
            battleHooks.fightWnd.totalDamageTip(skill->SkillId(), int(realHurtValue));
        }
        DeductHp(realHurtValue, false, false);
    }
    ShowHarmValue(realHurtValue, hit.crit, hit.damageBouns, false);
}

// The damage of a blow after everything that the monster sets against it, as a whole number.
float AgentMonster::GetHurtValue(const AttackHit& hit) {
    // An open shield is checked first, so neither reductions nor bonuses change this 1.
    if (isOpenShield) return 1;
    isDamageNeut = GetNeutValue(hit.skillEntity);
    const float reduce = GetDamageReduce();
    isDamageReduce = reduce > 0;
    // The factors below read the attacker; without one the blow counts as 0, and SetHp drops it.
    if (!attackAgent) return 0;

    float hurt = GetSameTargetHurtIncreaseCoef() * ((1 - isDamageNeut) * hit.hurtValue * (1 - reduce));
    hurt *= DamageBonusOf(hit.skillEntity);
    // Compares the health before this blow: with a ratio of 0.25 and a maximum of 1000, the bonus
    // applies at 250 or less.
    if (curHp <= attackAgent->GetHpUnderRatio() * GetMaxHp()) hurt *= attackAgent->GetHpUnderAddDamageBonus();
    // Rounds up, so a small blow isn't lost: 33 with a reduction of 0.25 and no other change is
    // 24.75, which gives 25.
    return std::ceil(hurt);
}

float AgentMonster::GetNeutValue(const SkillLevelEntity* skill) const {
    if (!skill) return 0;
    switch (skill->AttackEffectType()) {
        case BaseEntity::Physical:
            return GetPhysicalNeut();
        case BaseEntity::Magic:
            return GetMagicNeut();
        default:
            return 0;
    }
}

float AgentMonster::DamageBonusOf(const SkillLevelEntity* skill) const {
    if (!skill || buffDamage_.empty()) return 1;
    // The first of the skill's buffs with an entry decides; factors aren't multiplied together.
    for (int buffId : skill->BuffId()) {
        if (const float* factor = Find(buffDamage_, buffId)) return *factor;
    }
    return 1;
}

void AgentMonster::SetDamageBonusByBuffType(bool on, float v, int buffId) {
    if (on) {
        // Kept as a factor, so 0.2 becomes 1.2. A buff that is already there keeps its first
        // factor until it is switched off.
        buffDamage_.try_emplace(buffId, 1 + v);
    } else {
        buffDamage_.erase(buffId);
    }
}

void AgentMonster::DoDie() {
    Agents::DoDie();
    // Whatever health was left, a dead monster has none.
    curHp = 0;
}

void AgentMonster::Clear() {
    ResetBuff();
    // Only the changes go back to zero; the values taken from the row stay.
    physicalNeutChange_ = magicNeutChange_ = 0;
}

}  // namespace lordward
