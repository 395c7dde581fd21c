#include "heroes/skill_manager.h"

#include "battle/battle_manager.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "game_config_skill.pb.h"
#include "game_config_skill_level.pb.h"
#include "heroes/hero_manager.h"

namespace lordward {

void SkillManager::Init() {
    Clear();
    for (const SkillEntity& row : LoadTable<GameConfigSkill>().root()) skillDic_[row.SkillId()] = &row;
    for (const SkillLevelEntity& row : LoadTable<GameConfigSkillLevel>().root()) {
        skillLevelDic_[row.SkillId()][row.Level()] = &row;
    }
}

void SkillManager::Clear() {
    skillDic_.clear();
    skillLevelDic_.clear();
}

const SkillEntity* SkillManager::GetSkillConfigById(int id) const {
    auto* row = Find(skillDic_, id);
    return row ? *row : nullptr;
}

const SkillManager::Levels* SkillManager::GetSkillLevelConfigById(int id) const {
    return Find(skillLevelDic_, id);
}

const SkillLevelEntity* SkillManager::GetSkillLevelConfig(int id, int level) const {
    const Levels* levels = GetSkillLevelConfigById(id);
    auto* row = levels ? Find(*levels, level) : nullptr;
    return row ? *row : nullptr;
}

const SkillLevelEntity* SkillManager::GetSkill(int heroId, int skillId, bool isAddLevel) const {
    constexpr int lentHeroLevel = 1;
    if (const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId)) {
        return GetSkillLevelConfig(skillId, hero->GetSkillLevel(skillId, isAddLevel));
    }
    return IsHelpHero(heroId, BattleManager::GetStoryWaveId()) ? GetSkillLevelConfig(skillId, lentHeroLevel)
                                                               : nullptr;
}

bool SkillManager::IsHelpHero(int heroId, int storyWaveId) {
    constexpr int lentHero = 70015;
    return storyWaveId == helpBattle && heroId == lentHero;
}

}  // namespace lordward
