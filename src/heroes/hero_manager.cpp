/*
 * Indexes the hero tables by their ids and answers lookups from these indexes. Init empties what
 * an earlier run left, subscribes to the server's pushes and then reads table after table. The
 * indexes hold pointers to the tables' rows, not copies, so the loaded tables must outlive them.
 * Tables with several keys become nested maps, such as hero, grade and step, and their lookups go
 * down one key at a time. A missing key at any depth ends the search with a null pointer or 0.
 */
#include "heroes/hero_manager.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "game_config_buff.pb.h"
#include "game_config_grade.pb.h"
#include "game_config_heraldry.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_hero_exchange.pb.h"
#include "game_config_hero_fate.pb.h"
#include "game_config_hero_level.pb.h"
#include "game_config_hero_level_prop_experiments.pb.h"
#include "game_config_hero_star.pb.h"
#include "player/player_info.h"
#include "tables/combat/attribute_dictionary.h"
#include "ui/display/game_texts.h"

namespace lordward {

template class ISingletonManager<HeroManager>;

namespace {

// Find yields a pointer to the stored row pointer. This takes off one level, so that callers get
// the row itself, or null for an unknown key.
template <class Map>
auto RowOf(const Map& rows, int key) -> typename Map::mapped_type {
    const auto* row = Find(rows, key);
    return row ? *row : nullptr;
}

}  // namespace

void HeroManager::Init() {
    // Needed before a second reading, because ReadExclusiveSkills appends to its lists and would
    // otherwise enter each skill twice.
    Clear();
    ListenToPushes();
    for (const HeroEntity& row : LoadTable<GameConfigHero>().root()) {
        configs_[row.Id()] = &row;
        ReadExclusiveSkills(row);
    }
    for (const auto& row : LoadTable<GameConfigHeroStar>().root()) stars_[row.HeroId()][row.Star()] = &row;
    for (const auto& row : LoadTable<GameConfigHeroLevel>().root()) levels_[row.Level()] = &row;
    for (const auto& row : LoadTable<GameConfigHeroFate>().root()) fates_[row.HeroId()][row.FateId()] = &row;
    for (const HeroGradeEntity& row : LoadTable<GameConfigGrade>().root()) {
        grades_[row.HeroId()][row.Grade()][row.Step()] = &row;
    }
    for (const auto& row : LoadTable<GameConfigHeraldry>().root()) heraldries_[row.HeraldryId()] = &row;
    for (const BuffEntity& row : LoadTable<GameConfigBuff>().root()) buffs_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigHeroLevelPropExperiments>().root()) {
        experiments_[row.Level()] = &row;
    }
    for (const auto& row : LoadTable<GameConfigHeroExchange>().root()) exchanges_[row.HeroQuality()] = &row;
    HallowStates::Init();
}

// Each entry holds a level of the artifact and a place in ArtifactSkillIds, counted from 1. With
// the entry 10, 2 the second skill id is stored for level 10, with sort 1, since places are kept
// from 0.
void HeroManager::ReadExclusiveSkills(const HeroEntity& row) {
    std::vector<std::vector<int>> entries;
    GameUtil::GetGameListArrayByString(entries, row.UnlockArtifactSkillInfo());
    SkillList& skills = exclusiveSkills_[row.Id()];
    for (const std::vector<int>& entry : entries) {
        // Drops an entry that lacks the second number or points outside the list. A place equal to
        // the list's size is still valid, as it means the last skill.
        if (entry.size() < 2 || entry[1] < 1 || entry[1] > row.ArtifactSkillIds().size()) continue;
        const int place = entry[1] - 1;
        skills.push_back({entry[0], place, row.ArtifactSkillIds()[place]});
    }
}

// Empties the player's heroes as well, so pointers to owned heroes from GetHeroInfoById must not
// be kept across this call.
void HeroManager::Clear() {
    configs_.clear();
    exclusiveSkills_.clear();
    stars_.clear();
    levels_.clear();
    fates_.clear();
    grades_.clear();
    exchanges_.clear();
    heroes_.clear();
    HallowStates::Clear();
}

const HeroEntity* HeroManager::GetHeroConfigById(int heroId) const { return RowOf(configs_, heroId); }

// Goes through all heroes and builds a new index on each call, which a caller with many questions
// should keep.
HeroManager::Rows HeroManager::GetHeroDicByCamp(int camp) const {
    Rows rows;
    for (const auto& [id, hero] : configs_) {
        if (hero->Camp() == camp) rows[id] = hero;
    }
    return rows;
}

const HeroStarEntity* HeroManager::GetHeroStarConfig(int heroId, int star) const {
    const auto* stars = Find(stars_, heroId);
    return stars ? RowOf(*stars, star) : nullptr;
}

int HeroManager::GetHeroStarConfigsCount(int heroId) const {
    const auto* stars = Find(stars_, heroId);
    return stars ? static_cast<int>(stars->size()) : 0;
}

const HeroLevelEntity* HeroManager::GetHeroLevelConfigByLevel(int level) const {
    return RowOf(levels_, level);
}

const CostList* HeroManager::GetHeroLevelCostByLevel(int level) const {
    const HeroLevelEntity* row = GetHeroLevelConfigByLevel(level);
    return row ? &row->CostInfo() : nullptr;
}

// The map is sorted by level, so its last key is the highest one.
int HeroManager::heroMaxLevel() const { return levels_.empty() ? 0 : levels_.rbegin()->first; }
// A player of level 80 with a table that ends at 60 gets 60.
int HeroManager::heroCurrMaxLevel() const { return std::min(PlayerInfo::Instance().Level, heroMaxLevel()); }

const HeroManager::Fates* HeroManager::GetHeroFateConfigByHeroId(int heroId) const {
    return Find(fates_, heroId);
}

const HeroManager::Grades* HeroManager::GetHeroGradeConfigByHeroId(int heroId) const {
    return Find(grades_, heroId);
}

const HeroManager::Steps* HeroManager::GetHeroGradeConfigByHeroId(int heroId, int grade) const {
    const Grades* grades = GetHeroGradeConfigByHeroId(heroId);
    return grades ? Find(*grades, grade) : nullptr;
}

const HeroGradeEntity* HeroManager::GetHeroGradeConfigByHeroId(int heroId, int grade, int step) const {
    const Steps* steps = GetHeroGradeConfigByHeroId(heroId, grade);
    return steps ? RowOf(*steps, step) : nullptr;
}

// Compares grade first and step second, so grade 3 step 0 comes after grade 2 step 5. The numbers
// are taken from the rows themselves, and the result doesn't depend on the order of the indexes.
const HeroGradeEntity* HeroManager::GetLastGradeConfig(int heroId) const {
    const HeroGradeEntity* last = nullptr;
    const auto place = [](const HeroGradeEntity& row) { return std::pair(row.Grade(), row.Step()); };
    const Grades* grades = GetHeroGradeConfigByHeroId(heroId);
    if (!grades) return nullptr;
    for (const auto& [grade, steps] : *grades) {
        for (const auto& [step, row] : steps) {
            if (!last || place(*row) > place(*last)) last = row;
        }
    }
    return last;
}

const HeraldryEntity* HeroManager::GetHeraldryConfigById(int id) const { return RowOf(heraldries_, id); }
const HeroExchangeEntity* HeroManager::GetHeroExchangeEntity(int quality) const {
    return RowOf(exchanges_, quality);
}

const HeroManager::SkillList& HeroManager::GetHeroArtifacExclusiveSkill(int heroId) const {
    // The method returns a reference, so the empty list must live on after the call.
    static const SkillList none;
    const SkillList* skills = Find(exclusiveSkills_, heroId);
    return skills ? *skills : none;
}

const BuffEntity* HeroManager::GetBuffConfigById(int id) const { return RowOf(buffs_, id); }

const HeroLevelPropExperimentsEntity* HeroManager::GetmHeroLevelPropExperimentEntity(int level) const {
    return RowOf(experiments_, level);
}

// Adds up the hero's basic attributes, each multiplied by its weight from the global settings, and
// takes off a fixed amount. An unknown hero gives 0.
int HeroManager::GetHeroBaseBattleSword(int heroId) const {
    const HeroEntity* row = GetHeroConfigById(heroId);
    if (!row) return 0;
    const GlobalConfig& settings = GlobalConfig::Instance();
    float power = 0;
    for (const auto& weight : settings.battleSworldAttrParam) {
        const auto* value = BaseBattlePropDic(*row).Find(weight.Attr());
        // A weighted attribute that the hero doesn't have adds nothing.
        if (value) power += value->Value() * weight.Value();
    }
    // The fraction is cut off before the subtraction: 1250.7 with a base of 200 gives 1050. A sum
    // below the base gives a negative number.
    return static_cast<int>(power) - settings.battleSworldBaseParam;
}

}  // namespace lordward
