#include "heroes/hero_manager.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "game_config_hero.pb.h"

namespace lordward {

void HeroManager::Init() {
    Clear();
    for (const HeroEntity& row : LoadTable<GameConfigHero>().root()) configs_[row.Id()] = &row;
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
        const int id = hero.Get("heroId").GetInt();
        heroes_[id] = {id, GetHeroConfigById(id)};
    }
}

}  // namespace lordward
