/*
 * Builds the lord from the player's progress: attributes from the lord's level, tower health from
 * the lord's info and skills from the talents. During the battle SetHp takes the blows, and
 * AddTalentSkillInfo adds the skills that the server sends.
 */
#include "battle/units/agent_main_hero.h"

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "battle/controllers/agent_base_controller.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "heroes/player_main_hero_info.h"
#include "heroes/skill_manager.h"
#include "main_hero_level_entity.pb.h"
#include "player/player_manager.h"
#include "player_main_hero_entity.pb.h"
#include "player_main_talent_level_entity.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// The caller's battle flag is ignored: the lord is set up as in battle in any case.
void AgentMainHero::Init(int newType, bool, int) { Agents::Init(newType, true, 0); }

void AgentMainHero::SetConfig(const PlayerMainHeroEntity& row) {
    PlayerManager& player = PlayerManager::Instance();
    id = row.Id();
    SetModel(row.ModelId());
    baseBattleProp = {};
    if (const auto* level = player.GetMainHeroLevelEntityByLevel(player.GetMainHeroLevel())) {
        baseBattleProp.Init(level->BattleProp());
    }
    if (const PlayerMainHeroInfo* lord = player.GetPlayerMainHeroInfo()) {
        baseBattleProp.SetTowerHp(lord->GetValueByType(BaseEntity::TowerHp));
    }
    // Health is filled last, when the level's values and the tower health are both in place.
    curHp = GetMaxHp();
    AddTalentSkills();
}

void AgentMainHero::AddTalentSkills() {
    skills.clear();
    for (const auto& [talentId, level] : PlayerManager::Instance().GetPlayerTalentInfo()) {
        const auto* talent = PlayerManager::Instance().GetPlayerTalentConfig(talentId, level);
        // The talent's level serves as the level of its skill too.
        const auto* skill =
            talent ? SkillManager::Instance().GetSkillLevelConfig(talent->SkillId(), level) : nullptr;
        if (!skill) continue;
        const int kind = skill->TalentType();
        // Talents of other kinds have no effect here, so their skills are left out.
        if (kind == TalentType::TOWER_PVE || kind == TalentType::PVP_PVE_COMMON) skills.push_back(skill);
    }
}

void AgentMainHero::SetLocation(Vector3 position, Vector3 direction) {
    birthPos = position;
    birthDir = direction;
}

void AgentMainHero::SetHp(const AttackHit& hit, HitList) {
    SetAttackGpid(hit.attackGpId);
    // Health stops at 0: a blow of 50 against 30 health leaves 0, though the number shown is still
    // 50.
    curHp = std::max(0.0f, curHp - hit.hurtValue);
    ShowHarmValue(hit.hurtValue, hit.crit, hit.damageBouns, false);
}

void AgentMainHero::AddTalentSkillInfo(const JsonValue& powerSkills) {
    for (const JsonValue& power : powerSkills.GetElements()) {
        // These skills come after those from the talents; an unknown skill or level is passed
        // over.
        const auto* skill = SkillManager::Instance().GetSkillLevelConfig(power.Get("skillId").GetInt(),
                                                                         power.Get("level").GetInt());
        if (skill) skills.push_back(skill);
    }
    // A controller that already exists has to be told that the list has grown.
    if (agentController) agentController->UpdateSkills();
}

}  // namespace lordward
