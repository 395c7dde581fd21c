#include "heroes/hero_manager.h"

#include "battle/battle_manager.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "game_config_buff.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_hero_level_prop_experiments.pb.h"

namespace lordward {

void HeroManager::Init() {
    Clear();
    for (const HeroEntity& row : LoadTable<GameConfigHero>().root()) configs_[row.Id()] = &row;
    for (const BuffEntity& row : LoadTable<GameConfigBuff>().root()) buffs_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigHeroLevelPropExperiments>().root()) {
        experiments_[row.Level()] = &row;
    }
}

void HeroManager::Clear() {
    configs_.clear();
    heroes_.clear();
}

const HeroEntity* HeroManager::GetHeroConfigById(int heroId) const {
    auto* row = Find(configs_, heroId);
    return row ? *row : nullptr;
}

void HeroManager::InitHeroInfo(const JsonValue& heroes) {
    heroes_.clear();
    for (const JsonValue& hero : heroes.GetElements()) {
        HeroInfo info(hero);
        heroes_[info.heroId] = std::move(info);
    }
}

const HeroInfo* HeroManager::GetHeroInfoById(int heroId) const {
    if (const HeroInfo* own = Find(heroes_, heroId)) return own;
    const auto& lent = BattleManager::Instance().assistHero;
    return lent && lent->heroId == heroId ? &*lent : nullptr;
}

const BuffEntity* HeroManager::GetBuffConfigById(int id) const {
    auto* row = Find(buffs_, id);
    return row ? *row : nullptr;
}

const HeroLevelPropExperimentsEntity* HeroManager::GetmHeroLevelPropExperimentEntity(int level) const {
    auto* row = Find(experiments_, level);
    return row ? *row : nullptr;
}

}  // namespace lordward
