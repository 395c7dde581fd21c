// The talents and buffs that a hero's skill sets off in the hero and its targets, beside the damage.
#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "pvp/simulation/buffs/pvp_buff_manager.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_logic_player.h"
#include "pvp/simulation/pvp_tables.h"
#include "pvp/simulation/skill_damage.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

using Condition = SkillTriggerCondition;

// Runs one use of the skill in a fixed order: the talents and buffs that may change the damage,
// the damage itself, then the clean-up. After that the hero's wait for the skill begins and the
// damage of all hits is added to its total.
PvpSkillFrame PvpLogicPlayer::GetSkillFrame(const PvpSkill& skill, PvpPlayerBase& enemy,
                                            const std::vector<PvpPlayerBase*>& targets) {
    // A hero with such a buff skips only the preparation; the damage and AfterDamage still follow.
    if (!IsHaveNotActionBuff()) {
        for (PvpPlayerBase* target : targets) BeforeDamage(skill, *target);
    }
    PvpSkillFrame frame = DealDamage(*this, skill, enemy, targets);
    for (PvpPlayerBase* target : targets) AfterDamage(skill, *target);

    // The wait counts up from 0 and is given the skill's own length.
    isSkillWait_ = true;
    skillWaitTime_ = skill.length;
    curSkillWaitTime_ = 0;
    for (const PvpDamagePlayerInfo& damage : frame.damages) {
        for (const PvpHit& hit : damage.hits) totalDamage = Sum(totalDamage, hit.damage);
    }
    return frame;
}

// Sets off talents and buffs of both sides before the hits are worked out. A lord gets only the
// first part, since the rest needs a PvpLogicPlayer.
void PvpLogicPlayer::BeforeDamage(const PvpSkill& skill, PvpPlayerBase& target) {
    const bool isAimedAtEnemies = skill.row->CampType() == SkillCampType::ENEMY;
    // The cast relies on every target that isn't a lord being a PvpLogicPlayer.
    auto* victim = target.IsLord() ? nullptr : static_cast<PvpLogicPlayer*>(&target);

    if (skill.type == PvpActionType::StrokesSkill) {
        TriggerTalent(Condition::ANGER, &target);
        TriggerTalent(Condition::INITIATIVE_SKILL, &target);
        // Runs after the hero's own talents, and a target that is dead by now doesn't answer.
        if (!target.IsDead()) target.TriggerTalent(Condition::ANYONE_SKILL, this);
    } else if (skill.type == PvpActionType::NormalSkill) {
        IsTriggerNormalSkillTalent(target);
    }
    if (!victim) return;
    if (isAimedAtEnemies) victim->IsTriggerBeAttackTalent(*this);
    if (skill.type == PvpActionType::StrokesSkill) {
        victim->TriggerTalent(Condition::BE_INITIATIVE_SKILL, this);
        battle.buffs.TriggerTalentBuffs(*victim, *victim, BuffType::StrokesReduceHarm);
    } else if (skill.type == PvpActionType::NormalSkill) {
        const int kind = battle.tables.HeroType(hero.modelId);
        // Warriors and assassins count as melee and also set off the victim's passive buffs;
        // shooters and mages set off only its talent. Other kinds do neither.
        if (kind == BaseEntity::Warrior || kind == BaseEntity::Assassin) {
            victim->TriggerTalent(Condition::BE_MELEE_ATTACK, this);
            victim->IsTriggerPassiveBuff(Condition::BE_MELEE_ATTACK, *this);
        } else if (kind == BaseEntity::Shooter || kind == BaseEntity::Mages) {
            victim->TriggerTalent(Condition::BE_REMOTE_ATTACK, this);
        }
    }
    // These buffs, like StrokesReduceHarm above, are meant for this strike alone. AfterDamage
    // names the same types with the same pairs of players, so a change here needs its match there.
    battle.buffs.TriggerTalentBuffs(*victim, *victim, BuffType::AttackIgnoreDefense);
    battle.buffs.TriggerTalentBuffs(*this, *victim, BuffType::HpUnderAddDamageBonus);
}

void PvpLogicPlayer::AfterDamage(const PvpSkill& skill, PvpPlayerBase& target) {
    if (!target.IsLord()) {
        battle.buffs.InvalidTalentBuffs(target, target, BuffType::AttackIgnoreDefense);
        battle.buffs.InvalidTalentBuffs(*this, target, BuffType::HpUnderAddDamageBonus);
        if (skill.type == PvpActionType::StrokesSkill) {
            battle.buffs.InvalidTalentBuffs(target, target, BuffType::StrokesReduceHarm);
        }
    }
    // The wait of the dead lasts as long as the model's "Die" animation. Lords get it too.
    if (target.IsDead()) target.OpenDeadWait(battle.tables.AnimatorLength(target.info.modelId, "Die"));
}

// Decides whether a normal attack sets off the talent. The first condition value picks the kind of
// test, the second is its number: a chance, or a count of attacks. With fewer than two values
// nothing happens.
void PvpLogicPlayer::IsTriggerNormalSkillTalent(PvpPlayerBase& target) {
    if (!talent_ || talent_->TriggerConditionValues().size() < 2) return;
    const int kind = int(talent_->TriggerConditionValues()[0]);
    const float value = talent_->TriggerConditionValues()[1];
    if (kind == TriggerConditionType::PERCENT) {
        if (battle.Chance(value)) TriggerTalent(Condition::NORMAL_ATTACK, &target);
    } else if (kind == TriggerConditionType::REAL) {
        const int every = int(value);
        // With 3, a trigger leaves the count at 1; the next two calls raise it to 2 and 3, and the
        // third triggers again. A value of 0 triggers on each call. BeforeDamage calls this once
        // per target, so an attack on two targets counts twice.
        if (every == 0 || normalAttackCount_ >= every) {
            TriggerTalent(Condition::NORMAL_ATTACK, &target);
            normalAttackCount_ = 0;
        }
        ++normalAttackCount_;
    }
}

void PvpLogicPlayer::IsTriggerBeAttackTalent(PvpPlayerBase& attacker) {
    TriggerTalent(Condition::BE_ATTACK, &attacker);
    IsTriggerPassiveBuff(Condition::BE_ATTACK, attacker);
}

// Gives this hero all buffs of its passive skill if that skill waits for just this condition. A
// hero without a passive skill has no row, which is checked first.
void PvpLogicPlayer::IsTriggerPassiveBuff(int condition, PvpPlayerBase& other) {
    if (!passiveSkill_.row || passiveSkill_.row->TriggerCondition() != condition) return;
    for (int buffId : passiveSkill_.row->BuffId()) {
        battle.buffs.CreateBuff(buffId, *this, &other, skillRate, passiveSkill_.id);
    }
}

}  // namespace lordward
