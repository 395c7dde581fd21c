// Whom an action strikes, and for how much.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/hooks.h"
#include "battle/skills/action_base.h"
#include "battle/units/agent_assist_tower.h"
#include "config/global_config.h"
#include "engine/core/random.h"
#include "engine/stage/physics.h"
#include "player/player_info.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

ActionBase::Gpids ActionBase::InCircle(Vector3 center) const {
    return CalculateManager::CalculateRoundessEnemy(skillTargetType, center, DamageRange(0));
}

void ActionBase::Hit(const Gpids& struck) {
    // Buffs go first, so the hurt value is worked out after they have been sent.
    SetBuff(struck);
    FireEvent(struck);
}

// Buffs go out once to everybody, but the blow takes two events: the target is struck with the
// skill's own power, those around it with the splash power. Each event also moves on to the next
// damage factor, so nothing is sent when nobody stands near.
void ActionBase::HitTarget() {
    const Gpids around = AppendEnemies();
    Gpids all = target_;
    all.insert(all.end(), around.begin(), around.end());
    SetBuff(all);
    FireEvent(target_);
    if (!around.empty()) FireEvent(around, true);
}

// The caller keeps the list between calls. Those on it are left out of the search, and the newly
// found are added, so a moving effect strikes each of them once.
bool ActionBase::HitNew(Vector3 center, float radius, Gpids& struckBefore) {
    const Gpids found =
        CalculateManager::CalculateRoundessEnemy(skillTargetType, center, radius, struckBefore);
    if (found.empty()) return false;
    struckBefore.insert(struckBefore.end(), found.begin(), found.end());
    Hit(found);
    return true;
}

ActionBase::Gpids ActionBase::AppendEnemies() {
    Gpids found;
    // An empty list means that the skill doesn't splash; place 0, the radius, may only be read
    // after this check.
    if (skillData->AppendAttack().empty()) return found;
    const LayerMask layer({CalculateManager::GetTagByAgentType(skillTargetType)});
    for (const SceneObject* object : OverlapSphere(TargetPlace(), skillData->AppendAttack()[0], layer)) {
        // Objects in the scene are named by the gpid of their agent, which is why names can be
        // compared with the target's id.
        if (std::ranges::find(target_, object->Name()) == target_.end()) found.push_back(object->Name());
    }
    return found;
}

void ActionBase::FireEvent(const Gpids& struck, bool isAppendAttack) {
    // Must be worked out before the event is built: it also sets the crit flag, the bonus flag and
    // the factor index that the event reads.
    const float hurt = GetHurtValue(isAppendAttack);
    ActionManager::FireEvent({.agentType = skillTargetType,
                              .gpids = struck,
                              .hurtValue = hurt,
                              .skillEntity = skillData,
                              .attackGpId = attackAgent->gpid,
                              .crit = isCrit_,
                              .damageBouns = isDamageBouns_,
                              .damageHurtIncreaseIndex = damageHurtIncreaseIndex_});
}

float ActionBase::GetHurtValue(bool isAppendAttack) {
    const int power = isAppendAttack ? int(NumberAt(skillData->AppendAttack(), 1)) : skillData->SkillPower();
    const bool isTower = attackAgent->agentType == AgentType::ASSIST_TOWER;
    float hurt = isTower ? TowerHurt(power) : HeroHurt(power);
    const auto& factors = skillData->DamageCountHurtIncrease();
    // The index starts at -1 and moves before it is used. With factors {1, 0.5} the first event
    // takes 1, the second 0.5, and later ones are left unchanged.
    if (damageHurtIncreaseIndex_ + 1 < factors.size()) hurt *= factors[++damageHurtIncreaseIndex_];
    // The guild bonus is a percentage: 10 multiplies the hurt by 1.1.
    return hurt * (1 + battleHooks.guildDamageBonus(BattleManager::Instance().battleType) / 100);
}

float ActionBase::HeroHurt(int power) {
    const float bonus = attackAgent->GetDamageBonus();
    isDamageBouns_ = bonus > 1;
    // Power is a percentage of attack: 200 attack with power 150 and a base of 50 gives 350,
    // before the bonus and the random multiple.
    float hurt = (attackAgent->GetAttack() * float(power) / 100 + float(skillData->BaseHurtValue())) * bonus *
                 attackAgent->GetRandomMultiple();
    // Heroes that know nothing of critical hits strike as usual.
    if (IsCrit()) hurt *= std::max(1.0f, attackAgent->baseBattleProp.CritDamage());
    // Only skills cast from anger get the anger bonus, on top of a critical hit.
    return IsNormalSkill() ? hurt : hurt * attackAgent->GetAngerSkillDamageBonus();
}

// The cast below holds only for an assist tower, which GetHurtValue checks first. Towers make no
// critical roll, so the crit and bonus flags stay false.
float ActionBase::TowerHurt(int power) const {
    const auto& tower = static_cast<const AgentAssistTower&>(*attackAgent);
    // Growth counts from level 1: base 100 with growth 5 is 100 at level 1 and 150 at level 11.
    const int attack = tower.attackBaseValue + tower.attackGrowUp * (PlayerInfo::Instance().Level - 1);
    // Power and attack are whole numbers, so the division drops the rest: 150 * 33 / 100 gives 49.
    return float(skillData->BaseHurtValue() + power * attack / 100);
}

bool ActionBase::IsCrit() {
    // A normal attack that the caster has already marked as critical skips the roll; otherwise the
    // flag is decided anew for each blow.
    isCrit_ = IsNormalAttack() && attackAgent->isCrit;
    if (isCrit_) return true;
    const float crit = attackAgent->GetCrit();
    // The chance in percent grows ever more slowly with crit: 50 against a ratio of 150 gives 25,
    // and 150 gives 50.
    const float chance = crit / (crit + float(GlobalConfig::Instance().cirtRatioPve)) * 100;
    return isCrit_ = chance >= float(Random::Range(0, 100));
}

}  // namespace lordward
