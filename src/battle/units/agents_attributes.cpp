// A unit's attributes, and how buffs change them.
#include <algorithm>
#include <cmath>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/modes/battle_mode.h"
#include "skill_level_entity.pb.h"

namespace lordward {

float Agents::Base(int attribute) const {
    switch (attribute) {
        case BaseEntity::MoveSpeed:
            return moveSpeed;
        case BaseEntity::DamageBonus:
            return 1;
        default:
            return baseBattleProp.Get(attribute);
    }
}

// Inc and IncRatio silently pass over what isn't listed here. A new entry needs a number below 21,
// because it directly indexes modifiers_.
bool Agents::IsChangeable(int attribute) const {
    switch (attribute) {
        case BaseEntity::MaxHp:
        case BaseEntity::Attack:
        case BaseEntity::Dodge:
        case BaseEntity::Hit:
        case BaseEntity::Crit:
        case BaseEntity::Tenacity:
        case BaseEntity::SkillRate:
        case BaseEntity::DamageBonus:
        case BaseEntity::DamageReduce:
        case BaseEntity::TowerSkillRate:
        case BaseEntity::MoveSpeed:
            return true;
        case BaseEntity::AttackSpeed:
            return agentType == AgentType::HERO;
        default:
            return false;
    }
}

// The sum of all buffs isn't limited itself, so that a buff can take back exactly what it gave. The limits
// hold for the result.
Modifier Agents::LimitedModifier(int attribute) const {
    Modifier modifier = ModifierOf(attribute);
    switch (attribute) {
        case BaseEntity::AttackSpeed:
            // Only the gains are limited; buffs that slow the attack count in full.
            return {std::min(0.56f, modifier.value), std::min(0.8f, modifier.ratio)};
        case BaseEntity::DamageReduce:
            return {0, std::min(1.0f, modifier.ratio)};
        default:
            // Neither factor in Modifier::Apply can then fall below 0, so no result is negative:
            // an attack of 100 with -150 from buffs counts as 0.
            return {std::max(-Base(attribute), modifier.value), std::max(-1.0f, modifier.ratio)};
    }
}

void Agents::Inc(int attribute, float v) {
    // Damage reduction is a share and changes only by IncRatio; LimitedModifier drops its flat
    // part too.
    if (!IsChangeable(attribute) || attribute == BaseEntity::DamageReduce) return;
    At(attribute).value += v;
    OnModified(attribute);
}

void Agents::IncRatio(int attribute, float v) {
    if (!IsChangeable(attribute)) return;
    At(attribute).ratio += v;
    OnModified(attribute);
}

// Passes a change on to the controller, which holds its own copies of speed and health. It has to
// run after the modifier is changed, since it reads the new totals.
void Agents::OnModified(int attribute) {
    if (attribute == BaseEntity::MaxHp && agentType == AgentType::MIAN_HERO) {
        // Each change of the lord's greatest health also sets the current health to it; other
        // units keep their curHp.
        curHp = GetMaxHp();
        if (agentController) agentController->SetMaxHp(curHp);
    }
    if (attribute == BaseEntity::MoveSpeed && agentController) agentController->moveSpeed = GetMoveSpeed();
    if (attribute == BaseEntity::AttackSpeed) {
        auto* hero = dynamic_cast<AgentHeroController*>(agentController.Get());
        if (hero) hero->SetAttackSpeed(GetAttackSpeed());
    }
}

// The lord's health starts from TowerHp, and the battle mode has the last word on it.
float Agents::GetMaxHp() const {
    const Modifier modifier = LimitedModifier(BaseEntity::MaxHp);
    if (agentType != AgentType::MIAN_HERO) return modifier.Apply(baseBattleProp.MaxHp());
    return BattleMode::Current().LordMaxHp(modifier.Apply(baseBattleProp.TowerHp()));
}

float Agents::GetAttack() const { return LimitedModifier(BaseEntity::Attack).Apply(baseBattleProp.Attack()); }
float Agents::GetCrit() const { return LimitedModifier(BaseEntity::Crit).Apply(Base(BaseEntity::Crit)); }
float Agents::GetMoveSpeed() const { return LimitedModifier(BaseEntity::MoveSpeed).Apply(moveSpeed); }
float Agents::GetDamageBonus() const { return LimitedModifier(BaseEntity::DamageBonus).Apply(1); }

float Agents::GetTowerSkillRate() const {
    return LimitedModifier(BaseEntity::TowerSkillRate).Apply(Base(BaseEntity::TowerSkillRate));
}

float Agents::GetDamageReduce() const {
    // The limit of 1 holds for the buffs alone; the unit's own share is added afterwards.
    return baseBattleProp.DamageReduce() + LimitedModifier(BaseEntity::DamageReduce).ratio;
}

// Here a positive change shortens the time, so both parts are subtracted, unlike in
// Modifier::Apply. An interval of 1.5 with a value of 0.3 and a ratio of 0.2 gives 1.2 * 0.8 =
// 0.96 seconds. Without a hero's controller or normal skill the result is 0, which is no real
// interval.
float Agents::GetAttackSpeed() const {
    auto* hero = dynamic_cast<AgentHeroController*>(agentController.Get());
    if (!hero || !hero->normalSkill) return 0;
    const Modifier modifier = LimitedModifier(BaseEntity::AttackSpeed);
    return (hero->normalSkill->AttackInterval() - modifier.value) * (1 - modifier.ratio);
}

// Unlike the attributes, the stored sums themselves are kept from falling below their floors.
void Agents::ChangeAngerRecSpeed(float v, bool isRatio) {
    if (isRatio) {
        AddRatio(angerRenewal_.ratio, v);
    } else {
        angerRenewal_.value = std::max(-float(renewalAnger), angerRenewal_.value + v);
    }
}

float Agents::GetAngerRenewal() const { return std::max(0.0f, angerRenewal_.Apply(float(renewalAnger))); }

float Agents::GetAttackRange(float normalAttackRange) const {
    // Self-running battles ignore changes of range by buffs.
    return BattleManager::Instance().selfmotionBattle ? normalAttackRange
                                                      : normalAttackRange * (1 + attackRangeRatio_);
}

void Agents::ChangeHpUnderDamageBonus(float v, float share) {
    AddRatio(hpUnderDamageBonusRatio_, v);
    hpUnderRatio_ = share;
}

void Agents::IncHurtIncreaseRatio(float v, const std::string& attacker) {
    hurtIncreaseRatio_ += v;
    hurtIncreaseGpid_ = attacker;
}

// Compares with the attacker last set by SetAttackGpid, so that must be called first. Only one
// attacker is remembered, and the whole sum counts for the latest.
float Agents::GetSameTargetHurtIncreaseCoef() const {
    return attackGpId == hurtIncreaseGpid_ ? 1 + hurtIncreaseRatio_ : 1;
}

void Agents::ResetMoveSpeed() { At(BaseEntity::MoveSpeed) = {}; }

}  // namespace lordward
