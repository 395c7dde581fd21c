// What an action brings its targets, its caster and his side beside blows.
#include <algorithm>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/controllers/agent_hero_controller.h"
#include "battle/skills/action_base.h"
#include "buff_Entity.pb.h"
#include "engine/core/random.h"
#include "heroes/hero_manager.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

// The chance is stored in thousandths and turned into percent: 250 becomes 25 and is held against
// a roll from 0 up to 100, while 1000 becomes 100 and passes whatever the roll.
bool HappensNow(const BuffEntity& row) {
    return float(row.BuffProbability()) / 1000 * 100 >= float(Random::Range(0, 100));
}

// Which skills a talent rides on.
bool FitsTalent(int triggerCondition, int skillType) {
    const bool isNormalAttack = skillType == BaseEntity::TowerNormalAttack;
    const bool isPassive = skillType == BaseEntity::TowerPassiveSkill;
    const bool isAnger = skillType == BaseEntity::TowerSmallSkill || skillType == BaseEntity::TowerBigSkill;
    switch (triggerCondition) {
        // These two conditions don't pick a kind of skill, yet a skill type outside the three
        // kinds above still gets no talent.
        case SkillTriggerCondition::ENTER_ARENA:
        case SkillTriggerCondition::KILLER_ANYONE:
            return isNormalAttack || isPassive || isAnger;
        case SkillTriggerCondition::NORMAL_ATTACK:
            return isNormalAttack;
        case SkillTriggerCondition::INITIATIVE_SKILL:
            return isAnger;
        case SkillTriggerCondition::PASSIVITY_SKILL:
            return isPassive;
        default:
            return false;
    }
}

}  // namespace

// The talent goes first, and both sendings share buffGpidDic_. If a buff id stands in both and
// passes both rolls, the skill's own sending skips those whom the talent has just reached.
void ActionBase::SetBuff(const Gpids& struck) {
    SendTalent(struck);
    SendBuffs(*skillData, struck);
}

// A buff reaches nobody twice in a row.
void ActionBase::SendBuffs(const SkillLevelEntity& source, const Gpids& struck) {
    for (int id : source.BuffId()) {
        const BuffEntity* row = HeroManager::Instance().GetBuffConfigById(id);
        // A failed roll leaves before the memory below is touched, so the receivers of the last
        // successful sending stay remembered.
        if (!row || !HappensNow(*row)) continue;
        const Gpids receivers = BuffReceivers(*row, struck);
        // Memory is kept per buff id and replaced whole. If A and B are struck, then B and C, the
        // second sending adds the buff to C alone; A is forgotten by then and can get it again on
        // the third.
        const Gpids before = std::exchange(buffGpidDic_[id], receivers);
        for (const std::string& gpid : receivers) {
            if (std::ranges::find(before, gpid) != before.end()) continue;
            BattleManager::Instance().bufferManager->AddBuff(gpid, attackAgent->gpid, id, skillData);
        }
    }
}

ActionBase::Gpids ActionBase::BuffReceivers(const BuffEntity& buff, const Gpids& struck) const {
    switch (buff.BuffTarget()) {
        case BuffTargetType::ENEMY:
            return struck;
        case BuffTargetType::SELF:
            return {attackAgent->gpid};
        case BuffTargetType::SELF_ENTIRE:
            // The type handed over is the caster's own, so this lists his side, whatever the
            // function's name says.
            return CalculateManager::GetAllEnemyGpid(attackAgent->agentType);
        default:
            return {};
    }
}

// The talent rides on every hit of one action, and is spent with its last.
void ActionBase::SendTalent(const Gpids& struck) {
    auto* hero = dynamic_cast<AgentHeroController*>(attackAgent->agentController.Get());
    if (!hero || !hero->TalentIsTrigger() || !hero->talentSkill) return;
    // A talent that doesn't fit this skill leaves here with its trigger still set, so it waits for
    // a later action.
    if (!FitsTalent(hero->talentSkill->TriggerCondition(), skillType)) return;
    SendBuffs(*hero->talentSkill, struck);
    if (hurtTimeList.empty()) hero->SetTalentTrigger(false);
}

}  // namespace lordward
