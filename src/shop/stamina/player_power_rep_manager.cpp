/*
 * Keeps the level and the contents of the stamina store as the server reports them, and derives
 * capacity and rate by looking up the level's row in the table that Init has indexed.
 */
#include "shop/stamina/player_power_rep_manager.h"

#include <algorithm>

#include "config/load_table.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "game_config_charging_station_level.pb.h"

namespace lordward {

template class ISingletonManager<PlayerPowerRepManager>;

void PlayerPowerRepManager::Init() {
    Clear();
    for (const ChargingStationLevelEntity& row : LoadTable<GameConfigChargingStationLevel>().root()) {
        levels_[row.Level()] = &row;
    }
}

void PlayerPowerRepManager::Clear() {
    levels_.clear();
    CurPowerPerLevel = 0;
    CurPowerMemory = 0;
}

// A message may carry one value without the other; what is missing keeps its old value.
void PlayerPowerRepManager::UpdatePowerInfo(const JsonValue& info) {
    if (info.HasKey("level")) CurPowerPerLevel = info.Get("level").GetInt();
    if (info.HasKey("power")) CurPowerMemory = info.Get("power").GetInt();
}

int PlayerPowerRepManager::Capacity() const {
    const auto* row = GetPowerInfoByLevel(std::max(CurPowerPerLevel, 1));
    return row ? row->MaxPower() : 0;
}

int PlayerPowerRepManager::Rate() const {
    const auto* row = GetPowerInfoByLevel(CurPowerPerLevel);
    // Without a row the rate is 1, which the level-up window shows as 10%.
    return row ? row->TransformRate() : 1;
}

}  // namespace lordward
