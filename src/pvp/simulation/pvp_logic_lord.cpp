/*
 * Plays the lord, who stands at a fixed place, has one normal attack and fires talents. Its
 * talents go off on its first update and when its health is low, and work by laying buffs on the
 * lord itself. OnUpdate and IsAttackReady serve the camp's step, while OnHpChange answers changes
 * of health and also sets how long the round waits for the lord's fall.
 */
#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "buff_Entity.pb.h"
#include "config/settings/battle_settings.h"
#include "effect_entity.pb.h"
#include "player_main_talent_level_entity.pb.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_field.h"
#include "pvp/simulation/pvp_logic_player.h"
#include "pvp/simulation/pvp_tables.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {

PvpLogicLord::PvpLogicLord(PvpBattleManager& owner, const PvpCampMainHeroInfo& values, PvpCampType camp,
                           int team)
    : PvpPlayerBase(owner, values, camp, team), lord(values) {
    id = lord.id;
    startPos = curPos = battle.field.LordPos(campType);
    InitSkill();
}

// A talent that stands for a normal attack has its levels under its own number.
void PvpLogicLord::InitSkill() {
    for (const auto& [talentId, level] : lord.skillMap) {
        const PlayerMainTalentLevelEntity* talent = battle.tables.Talent(talentId, level);
        const SkillEntity* skill = talent ? battle.tables.Skill(talent->SkillId()) : nullptr;
        // If several talents stand for a normal attack, the last one in the map is kept.
        if (!skill || skill->Type() != BaseEntity::BattleNormalAttack) continue;
        const SkillLevelEntity* row = battle.tables.SkillLevel(talentId, level);
        normalSkill = {PvpActionType::NormalSkill, talentId, level, row, 0};
        attackRange = row ? row->AttackRange() : 0;
    }
    ResetAttackIntervalTime();
}

void PvpLogicLord::ResetAttackIntervalTime() {
    const float ratio = float(battle.tables.Settings().attackSpeedRatio);
    // With a ratio of 100, a speed of 150 gives 1 / 1.5, about 0.67 seconds between attacks.
    skillAttackIntervalTime = 1 / (Get(BaseEntity::AttackSpeed) / ratio);
}

void PvpLogicLord::OnUpdate(float deltaTime) {
    // By the first update the lord already belongs to its camp, as the camp is what calls this.
    if (!hasEntered_) {
        hasEntered_ = true;
        TriggerTalents([](const SkillLevelEntity& row) {
            return row.TriggerCondition() == SkillTriggerCondition::ENTER_ARENA;
        });
    }
    PvpPlayerBase::OnUpdate(deltaTime);
}

// A yes uses the attack up, so the caller must strike when it gets one. A lord without a normal
// attack is never ready.
bool PvpLogicLord::IsAttackReady() {
    if (!normalSkill.row || attackIntervalTime_ < skillAttackIntervalTime) return false;
    attackIntervalTime_ = 0;
    return true;
}

void PvpLogicLord::DieAddSkillTime(const SkillLevelEntity& skill, Vector3 from) {
    constexpr float normalSpeed = 15;
    float flightTime = 0;
    if (!skill.SkillEffect().empty()) {
        const EffectEntity* effect = battle.tables.Effect(skill.SkillEffect()[0]);
        const bool isKnown = effect && !effect->MoveSpeed().empty();
        const float speed = isKnown ? effect->MoveSpeed()[0] : normalSpeed;
        if (speed > 0) flightTime = Distance(curPos, from) / speed;
    }
    skillTime_ = flightTime + skill.SkillReleaseTime();
}

void PvpLogicLord::OnHpChange() {
    constexpr float fallTime = 2.3f;
    // The fall starts when the skill has arrived: 2.5 seconds for the skill and 2.3 for the fall
    // make 4.8. The exchange keeps the skill's time from counting twice.
    if (IsDead()) OpenDeadWait(std::exchange(skillTime_, 0) + fallTime);
    // Changes of the health by the talents themselves don't fire them again.
    if (isTriggeringHpTalents_) return;
    isTriggeringHpTalents_ = true;
    TriggerTalents([this](const SkillLevelEntity& row) {
        return row.TriggerCondition() == SkillTriggerCondition::UNDER_BLOOD &&
               row.TriggerConditionValues().size() >= 2 &&
               CurHp() <= row.TriggerConditionValues()[1] * MaxHp();
    });
    isTriggeringHpTalents_ = false;
}

// The test gets the row of each talent and says whether its moment has come. For low health, a
// limit of 0.3 and 1000 health mean 300 or less, and each further change below that fires the
// talent again.
template <class IsDue>
void PvpLogicLord::TriggerTalents(IsDue isDue) {
    for (const auto& [talentId, level] : lord.skillMap) {
        const PlayerMainTalentLevelEntity* talent = battle.tables.Talent(talentId, level);
        // Here the levels are found under the talent's skill, and under its own number only if the
        // talent is unknown.
        const SkillLevelEntity* row = battle.tables.SkillLevel(talent ? talent->SkillId() : talentId, level);
        if (!row || !isDue(*row)) continue;
        // Talents made for other kinds of play are passed over.
        if (row->TalentType() != TalentType::TOWER_PVP && row->TalentType() != TalentType::PVP_PVE_COMMON) {
            continue;
        }
        for (int buffId : row->BuffId()) {
            const BuffEntity* buff = battle.tables.Buff(buffId);
            if (!buff) continue;
            battle.buffs.CreateBuff(buffId, *this, nullptr, float(buff->BuffProbability()), row->SkillId());
        }
    }
}

}  // namespace lordward
