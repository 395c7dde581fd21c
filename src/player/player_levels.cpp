/*
 * Translates experience into levels and back, and finds the stamina limit and the rewards of a
 * level. Init fills two maps, ordered by level, on which all lookups here rest. The maps point to
 * the rows of the loaded tables without copying them, so the tables must outlive them.
 */
#include "player/player_levels.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/qz_debug.h"
#include "game_config_main_hero_level.pb.h"
#include "game_config_player_level.pb.h"
#include "items/knapsack_type.h"
#include "player/player_info.h"

namespace lordward {

namespace {

// Walks up the levels until one begins above exp, which needs experience that rises with the
// level. With beginnings 0, 100 and 300, 299 gives level 2, and -5 still gives the first level.
template <class Levels>
int Reached(const Levels& levels, std::int64_t exp) {
    int reached = levels.empty() ? 0 : levels.begin()->first;
    for (const auto& [level, row] : levels) {
        if (row->Exp() > exp) break;
        reached = level;
    }
    return reached;
}

template <class Levels>
std::int64_t Beginning(const Levels& levels, int level) {
    // The number of rows stands for the highest level, so levels must be numbered from 1 without
    // gaps. With three rows, level 4 gives 0, while level 0 isn't found and gives -1.
    if (level > static_cast<int>(levels.size())) return 0;
    auto* row = Find(levels, level);
    return row ? (*row)->Exp() : -1;
}

}  // namespace

// Adds to the maps without emptying them; levels that a new table lacks would stay unless Clear
// runs first.
void PlayerLevels::Init() {
    for (const PlayerLevelEntity& row : LoadTable<GameConfigPlayerLevel>().root()) {
        playerLevels_[row.Level()] = &row;
    }
    for (const MainHeroLevelEntity& row : LoadTable<GameConfigMainHeroLevel>().root()) {
        lordLevels_[row.Level()] = &row;
    }
}

void PlayerLevels::Clear() {
    playerLevels_.clear();
    lordLevels_.clear();
}

int PlayerLevels::GetLevelByExp(std::int64_t exp, int type) const {
    if (type == PlayerLevel) return Reached(playerLevels_, exp);
    if (type == LordLevel) return Reached(lordLevels_, exp);
    QZDebug::LogWarning("there are no levels of type " + std::to_string(type));
    return 0;
}

int PlayerLevels::GetPlayerLevel() const { return GetLevelByExp(PlayerInfo::Instance().Exp, PlayerLevel); }

std::int64_t PlayerLevels::GetExpByLevelAnd(int level, int type) const {
    if (type == PlayerLevel) return Beginning(playerLevels_, level);
    return type == LordLevel ? Beginning(lordLevels_, level) : -1;
}

int PlayerLevels::GetMaxPhyPowerOfLevel(int level) const {
    auto* row = Find(playerLevels_, level);
    return row ? (*row)->PpLimit() : 0;
}

// The result points into the table's row and is valid only as long as that table.
const RewardList* PlayerLevels::GetLevelUpReward(int level) const {
    auto* row = Find(playerLevels_, level);
    return row ? &(*row)->RewardInfo() : nullptr;
}

int PlayerLevels::GetLevelUpStrengthReward(int oldLevel, int newLevel) const {
    int sum = 0;
    // Starts after the old level, whose reward was due earlier; equal levels give 0, and levels
    // without a row are passed over.
    for (int level = oldLevel + 1; level <= newLevel; ++level) {
        const RewardList* rewards = GetLevelUpReward(level);
        if (!rewards) continue;
        for (const auto& reward : *rewards) {
            if (reward.Type() == KnapsackType::Power) sum += reward.Num();
        }
    }
    return sum;
}

}  // namespace lordward
