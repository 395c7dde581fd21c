/*
 * Indexes the assist tower table by row id. Init empties the index before filling it, so it can
 * run again; when two rows share an id, the later one wins.
 */
#include "battle/waves/assist_tower_manager.h"

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "game_config_assist_tower.pb.h"

namespace lordward {

template class ISingletonManager<AssistTowerManager>;

void AssistTowerManager::Init() {
    Clear();
    for (const auto& row : LoadTable<GameConfigAssistTower>().root()) assistTowerDic_[row.Id()] = &row;
}

const AssistTowerEntity* AssistTowerManager::GetAssistTowetEntityBuyId(int id) const {
    auto* row = Find(assistTowerDic_, id);
    return row ? *row : nullptr;
}

}  // namespace lordward
