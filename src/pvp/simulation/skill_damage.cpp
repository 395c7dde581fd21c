/*
 * Computes what one use of a skill does to its targets and returns the frame that shows it.
 * DealDamage() takes the targets one after another: it lays the skill's buffs, rolls once for
 * miss, critical hit and damage, lets the buffs of both fighters change the hits, and then takes
 * them from the health. The order matters, since buffs just laid already count for the roll, and
 * the hits in the frame are those left after the buffs. The skill must have a row.
 */
#include "pvp/simulation/skill_damage.h"

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "config/settings/battle_settings.h"
#include "foundation/qz_debug.h"
#include "pvp/simulation/buffs/pvp_buff_base.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_logic_player.h"
#include "pvp/simulation/pvp_tables.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {
namespace {

// The part that a value has of its sum with another one and an addend of the settings. If that sum is 0, the
// result is no number, and every chance that uses it fails.
float Rate(float value, float against, int addend) { return value / (value + against + float(addend)); }

// Only normal attacks can miss. A waiting NextNormalAttackCrit makes the hit certain; it isn't
// used up here, because IsCrit() still has to find it. Otherwise a hit value of 300 against a
// dodge of 100 and an addend of 100 gives a chance of 0.6.
bool IsHit(const PvpStrike& strike) {
    if (strike.skill.type != PvpActionType::NormalSkill) return true;
    PvpPlayerBase& attacker = strike.attacker;
    if (!attacker.BuffsOfType(BuffType::NextNormalAttackCrit).empty()) return true;
    const float rate = Rate(attacker.Get(BaseEntity::Hit), strike.target.Get(BaseEntity::Dodge),
                            attacker.battle.tables.Settings().hitRatio);
    return attacker.battle.Chance(rate);
}

// The target's buffs decide first, in the order in which they came: the first AvoidCrit or
// SureCrit settles it, and only SureCrit is used up. In both cases the attacker's
// NextNormalAttackCrit isn't reached and stays for a later attack.
bool IsCrit(const PvpStrike& strike) {
    for (PvpBuffBase* buff : strike.target.Buffs()) {
        if (buff->Type() == BuffType::AvoidCrit) return false;
        if (buff->Type() != BuffType::SureCrit) continue;
        buff->End();
        return true;
    }
    PvpPlayerBase& attacker = strike.attacker;
    if (strike.skill.type == PvpActionType::NormalSkill) {
        const auto sure = attacker.BuffsOfType(BuffType::NextNormalAttackCrit);
        if (!sure.empty()) {
            // Of several such buffs only the oldest is spent.
            sure.front()->End();
            return true;
        }
    }
    const float rate = Rate(attacker.Get(BaseEntity::Crit), strike.target.Get(BaseEntity::Tenacity),
                            attacker.battle.tables.Settings().cirtRatio);
    return attacker.battle.Chance(rate);
}

// Heroes do more damage to some camps of heroes, and suffer less from some. Lords belong to none.
struct CampTerms {
    // Shares of 1; both stay 0 when a lord takes part.
    float exterminate = 0, resist = 0;
};

// The attributes for the six camps have to follow one another in the enum: camp 3 reads
// ofFirstCamp + 2. The casts hold only because lords are turned away first. GetBase() leaves
// changes by buffs out.
CampTerms GetCampTerms(const PvpPlayerBase& attacker, const PvpPlayerBase& target) {
    if (attacker.IsLord() || target.IsLord()) return {};
    constexpr float attributeRatio = 1000;
    const auto value = [](const PvpPlayerBase& player, int ofFirstCamp, const PvpPlayerBase& other) {
        const int camp = static_cast<const PvpLogicPlayer&>(other).hero.camp;
        return camp >= 1 && camp <= 6 ? player.GetBase(ofFirstCamp + camp - 1) / attributeRatio : 0;
    };
    return {value(attacker, BaseEntity::Exterminate1, target), value(target, BaseEntity::Resist1, attacker)};
}

float GetDamage(const PvpStrike& strike) {
    const PvpPlayerBase &attacker = strike.attacker, &target = strike.target;
    const BattleSettings& settings = attacker.battle.tables.Settings();
    const float defense = target.Get(BaseEntity::Defence);
    const float reduction = Round2(defense / (defense + float(settings.avoidHarmRatio)));
    const CampTerms camps = GetCampTerms(attacker, target);
    const float factor = attacker.Get(BaseEntity::DamageBonus) + 1 - reduction -
                         target.Get(BaseEntity::DamageReduce) + camps.exterminate - camps.resist;
    const float base = attacker.Get(BaseEntity::Attack) * float(strike.skill.row->SkillPower()) / 100 +
                       float(strike.skill.row->BaseHurtValue());
    return Round2(
        (base * std::max(factor, settings.forceHurtRatio) + target.ExtraDamage(HurtValueType::REAL)) *
        (target.ExtraDamage(HurtValueType::PERCENT) + 1));
}

// One test decides all hits of a skill.
PvpHit Roll(const PvpStrike& strike) {
    if (!IsHit(strike)) {
        strike.attacker.TriggerTalent(SkillTriggerCondition::SKILL_DODGE, &strike.target);
        return {0, PvpSkillActionType::Dodge};
    }
    if (!IsCrit(strike)) return {Whole(std::ceil(GetDamage(strike))), PvpSkillActionType::None};
    // The factor replaces the plain damage rather than adding to it: 1.5 on 715 gives 1072.5,
    // rounded up to 1073.
    const float factor = strike.attacker.Get(BaseEntity::CritDamage);
    const PvpHit hit{Whole(std::ceil(factor * GetDamage(strike))), PvpSkillActionType::Crit};
    // The hit is already computed, so what this talent changes can't alter its damage.
    if (strike.skill.type == PvpActionType::NormalSkill) {
        strike.target.TriggerTalent(SkillTriggerCondition::BE_CRIT_COMBAT, &strike.attacker);
    }
    return hit;
}

// First the buffs on the target change the hits, then those on the attacker. Each buff sees the hits as the
// ones before left them.
void ChangeByBuffs(PvpStrike& strike) {
    const std::vector<PvpBuffBase*> ofTarget = strike.target.Buffs();
    // Settled before any buff acts, so that each OnHitTaken() finds the same answer, whatever its
    // place in the list.
    strike.isResisted =
        std::ranges::any_of(ofTarget, [](const PvpBuffBase* buff) { return buff->BlocksHits(); });
    for (PvpBuffBase* buff : ofTarget) buff->OnHitTaken(strike);
    for (PvpBuffBase* buff : strike.attacker.Buffs()) buff->OnHitDealt(strike);
}

void Apply(const PvpStrike& strike) {
    PvpPlayerBase& target = strike.target;
    for (const PvpHit& hit : strike.hits) {
        const float left = target.CurHp() - float(hit.damage);
        // The lord has to hear of the fatal blow before SetCurHp() brings his health to 0 and
        // calls OnHpChange().
        if (left <= 0 && target.IsLord()) {
            static_cast<PvpLogicLord&>(target).DieAddSkillTime(*strike.skill.row, strike.attacker.curPos);
        }
        target.SetCurHp(left);
    }
}

// Buffs behind one that doesn't exist are left out.
void AddBuffs(const PvpSkill& skill, PvpPlayerBase& attacker, PvpPlayerBase& target) {
    for (int buffId : skill.row->BuffId()) {
        if (!attacker.battle.tables.Buff(buffId)) return;
        attacker.battle.buffs.CreateBuff(buffId, attacker, &target, attacker.skillRate, skill.id);
    }
}

}  // namespace

// DamageCount holds a delay for each hit, and its length is the number of hits. A release time of
// 0.4 and an entry of 0.3 give 0.7 seconds.
float PvpStrike::DelayOf(std::size_t hit) const {
    return skill.row->SkillReleaseTime() + NumberAt(skill.row->DamageCount(), int(hit));
}

PvpSkillFrame DealDamage(PvpPlayerBase& attacker, const PvpSkill& skill, PvpPlayerBase& enemy,
                         const std::vector<PvpPlayerBase*>& targets) {
    PvpSkillFrame frame{skill.type, skill.id, skill.level, enemy.number, attacker.skillAttackIntervalTime,
                        {}};
    // Only the enemy aimed at is checked; the frame then shows the skill without any damage.
    if (enemy.IsDead()) return frame;
    if (skill.row->DamageCount().empty()) {
        QZDebug::LogError(FormatText("skill {0} has no hits", skill.id));
        return frame;
    }
    // Read once before the loop, so a buff laid by this very skill can't stop it halfway. A
    // stunned attacker still lays buffs but deals no hits.
    const bool isStunned = attacker.IsHaveNotActionBuff();
    for (PvpPlayerBase* target : targets) {
        if (attacker.battle.laysBuffs) AddBuffs(skill, attacker, *target);
        if (isStunned) continue;
        PvpDamagePlayerInfo& damage = frame.damages.emplace_back();
        PvpStrike strike{skill, attacker, *target, damage.hits};
        damage.player = target->number;
        // Each hit carries the full result of the one roll: three entries and a damage of 50 make
        // 150 in all. The strike was given this list while it was empty, and the buffs then change
        // it in place.
        damage.hits.assign(std::size_t(skill.row->DamageCount().size()), Roll(strike));
        ChangeByBuffs(strike);
        Apply(strike);
        damage.curHp = target->CurHp();
    }
    return frame;
}

}  // namespace lordward
