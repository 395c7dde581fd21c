/*
 * Plays a hero: sorts its skills by kind, counts the time for each, and chooses the one to use
 * when an attack is due. The camp calls OnUpdate in each step and GetCurFrameSkill only with an
 * enemy in range. Anger ties the skills together: each used skill may bring some, and the strokes
 * skill spends it. Talents go off apart from the attacks, on entering, at intervals and when
 * someone dies.
 */
#include "pvp/simulation/pvp_logic_player.h"

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "config/settings/battle_settings.h"
#include "pvp/simulation/buffs/pvp_buff_base.h"
#include "pvp/simulation/numbers.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp/simulation/pvp_field.h"
#include "pvp/simulation/pvp_tables.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"

namespace lordward {
namespace {

using Condition = SkillTriggerCondition;

// A missing row waits for nothing, so callers needn't test for a skill that the hero lacks.
bool WaitsFor(const SkillLevelEntity* row, int condition) {
    return row && row->TriggerCondition() == condition;
}

// The seconds between two uses of a skill that fires at intervals.
float IntervalOf(const SkillLevelEntity* row, int condition) {
    return WaitsFor(row, condition) ? NumberAt(row->TriggerConditionValues(), 1) : 0;
}

}  // namespace

PvpLogicPlayer::PvpLogicPlayer(PvpBattleManager& owner, const PvpCampHeroInfo& values, PvpCampType camp,
                               int team, bool isSpecialRoad)
    : PvpPlayerBase(owner, values, camp, team), hero(values) {
    constexpr int heroesOfRoad = 5;
    id = hero.heroId;
    gpId = hero.gpId;
    // Each road has five places, counted from 1: index 7 on road 2 gives 7 - 5 + 1 = 3. Place 0 is
    // kept for the special road.
    const int place = isSpecialRoad ? 0 : hero.index - heroesOfRoad * (hero.roadIndex - 1) + 1;
    pathIndex = startIndex_ = battle.field.StartIndex(hero.roadIndex, place);
    startPos = curPos = battle.field.PathPos(campType, hero.roadIndex, pathIndex);
    InitPvpSkill();
    // Only now, since InitPvpSkill has to find the talent first.
    TriggerTalent(Condition::ENTER_ARENA, nullptr);
}

void PvpLogicPlayer::InitPvpSkill() {
    for (const auto& [skillId, level] : hero.skillMap) {
        const SkillEntity* kind = battle.tables.Skill(skillId);
        // Skills unknown to the table are skipped. A known skill may still lack a row for its
        // level, which is why the row is tested before each use.
        if (!kind) continue;
        PvpSkill skill{PvpActionType::None, skillId, level, battle.tables.SkillLevel(skillId, level),
                       battle.tables.AnimatorLength(hero.modelId, kind->ActionName())};
        if (kind->Type() == BaseEntity::BattleActiveSkill) {
            skill.type = PvpActionType::StrokesSkill;
            strokesSkill_ = skill;
        } else if (kind->Type() == BaseEntity::BattlePassiveSkill) {
            skill.type = PvpActionType::PassiveSkill;
            passiveSkill_ = skill;
        } else if (kind->Type() == BaseEntity::BattleNormalAttack) {
            skill.type = PvpActionType::NormalSkill;
            normalSkill = skill;
            attackRange = skill.row ? skill.row->AttackRange() : 0;
        } else if (kind->Type() == BaseEntity::BattleTalentSkill) {
            talent_ = skill.row;
        }
    }
    if (!hero.skillMap.empty()) {
        const float rate = GetBase(BaseEntity::SkillRate);
        // The chance grows with the rate but stays below 1: a rate of 100 with a skillTrigger of
        // 300 gives 100 / 400 = 0.25.
        skillRate = rate / (rate + float(battle.tables.Settings().skillTrigger));
    }
    // The time starts full, so the passive skill needn't wait for its first use.
    passiveIntervalTime_ = curPassiveTime_ =
        IntervalOf(passiveSkill_.row, Condition::PROBABILITY_INTERVAL_LIMIT);
    talentIntervalTime_ = IntervalOf(talent_, Condition::INTERVAL_TIME);
    // Must come before AllotAnger, which copies the new interval to make the first attack due at
    // once.
    ResetAttackIntervalTime();
    AllotAnger();
}

void PvpLogicPlayer::AllotAnger() {
    anger_ = 0;
    if (strokesSkill_.row) {
        const float rate = battle.angerAllotment.GetAngerRate(campType, id);
        // Rounded up: half of a cost of 75 is 37.5 and gives 38.
        anger_ = int(std::ceil(rate * float(strokesSkill_.row->AngerConsume())));
    }
    // Counts the strokes skill as finished, or the hero would first wait for its animation.
    curStrokesTime_ = strokesSkill_.length;
    attackIntervalTime_ = skillAttackIntervalTime;
}

void PvpLogicPlayer::ResetAttackIntervalTime() {
    const float ratio = float(battle.tables.Settings().attackSpeedRatio);
    // The interval is stored, so a changed attack speed takes effect only when this runs again.
    skillAttackIntervalTime = Round2(1 / (Get(BaseEntity::AttackSpeed) / ratio));
}

// Puts back only the place, the anger and the times of attack; health and the times of the passive
// skill and the talent stay as they are.
void PvpLogicPlayer::ResetInitialState() {
    curPos = startPos;
    pathIndex = startIndex_;
    AllotAnger();
}

void PvpLogicPlayer::OnUpdate(float deltaTime) {
    PvpPlayerBase::OnUpdate(deltaTime);
    curStrokesTime_ += deltaTime;
    curPassiveTime_ += deltaTime;
    if (isSkillWait_) curSkillWaitTime_ += deltaTime;
    if (!WaitsFor(talent_, Condition::INTERVAL_TIME)) return;
    curTalentTime_ += deltaTime;
    if (talentIntervalTime_ > curTalentTime_) return;
    // What exceeds the interval is dropped: with an interval of 0.5 and steps of 0.2, the talent
    // fires every 0.6 seconds.
    curTalentTime_ = 0;
    TriggerTalent(Condition::INTERVAL_TIME, nullptr);
}

// Changes the hero's state, so it isn't a mere question. The strokes skill comes first whenever
// the anger suffices; while its animation lasts, nothing else is used.
const PvpSkill* PvpLogicPlayer::GetCurFrameSkill() {
    if (attackIntervalTime_ < skillAttackIntervalTime) return nullptr;
    if (strokesSkill_.row && anger_ >= strokesSkill_.row->AngerConsume()) {
        curStrokesTime_ = 0;
        AddAnger(-strokesSkill_.row->AngerConsume());
        return UseSkill(strokesSkill_);
    }
    if (curStrokesTime_ < strokesSkill_.length) return nullptr;
    // IsPassiveReady may draw from the battle's random sequence, so calling it at other times
    // would change later draws.
    return UseSkill(IsPassiveReady() ? passiveSkill_ : normalSkill);
}

const PvpSkill* PvpLogicPlayer::UseSkill(const PvpSkill& skill) {
    // Restarted even without a row, so a missing skill costs the hero its turn. The returned
    // pointer leads to the passed skill, which must therefore be a member.
    attackIntervalTime_ = 0;
    if (!skill.row) return nullptr;
    AddAnger(skill.row->AngerRecover());
    return &skill;
}

bool PvpLogicPlayer::IsPassiveReady() {
    const SkillLevelEntity* row = passiveSkill_.row;
    if (WaitsFor(row, Condition::PROBABILITY)) return battle.Chance(skillRate);
    if (WaitsFor(row, Condition::UNDER_BLOOD)) {
        const int kind = int(NumberAt(row->TriggerConditionValues(), 0));
        const float limit = NumberAt(row->TriggerConditionValues(), 1);
        // The limit is cut to a whole number: 0.25 of 1001 is 250.25, so the skill is ready at
        // 250.
        if (kind == TriggerConditionType::PERCENT) return CurHp() <= std::trunc(limit * MaxHp());
        return kind == TriggerConditionType::REAL && CurHp() <= limit;
    }
    if (!WaitsFor(row, Condition::PROBABILITY_INTERVAL_LIMIT)) return false;
    // No chance is drawn before the interval is over. A failed draw leaves the time full, so the
    // next attack tries again.
    if (curPassiveTime_ < passiveIntervalTime_ || !battle.Chance(skillRate)) return false;
    curPassiveTime_ = 0;
    return true;
}

void PvpLogicPlayer::TriggerTalent(int condition, PvpPlayerBase* other) {
    if (WaitsFor(talent_, condition)) battle.buffs.AddTalentBuff(*talent_, *this, other);
}

void PvpLogicPlayer::OnHpChange() {
    battle.buffs.TriggerTalentBuffs(*this, *this, BuffType::HeroLowLifeUpHarm);
}

void PvpLogicPlayer::OnHpSet() {
    if (!IsDead() || hasFallen_) return;
    // Set before the talents fire, since they may change health and lead back here; a death is
    // announced once.
    hasFallen_ = true;
    TriggerTalent(Condition::DEATH, nullptr);
    for (PvpPlayerBase* enemy : battle.GetEnemyCamp(campType).Players()) {
        enemy->TriggerTalent(Condition::ENEMY_ANYONE_DIE, this);
    }
    // Defenders come first whichever side the fallen hero is on, so the order of the buffs doesn't
    // depend on it.
    for (PvpCampType camp : {PvpCampType::Defend, PvpCampType::Attack}) {
        for (PvpPlayerBase* player : battle.GetCamp(camp).Players()) {
            player->TriggerTalent(Condition::ANYONE_DIE, this);
        }
    }
    for (PvpPlayerBase* ally : battle.GetCamp(campType).Players()) {
        // The fallen hero is itself still in the list and is passed over here as dead.
        if (ally->IsDead() || ally->IsLord()) continue;
        battle.buffs.TriggerTalentBuffs(*ally, *ally, BuffType::HeroDeadAddAttack);
    }
}

}  // namespace lordward
