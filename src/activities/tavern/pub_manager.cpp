/*
 * Loads the refresh prices and finds the one for a given purchase by its number.
 */
#include "activities/tavern/pub_manager.h"

#include "config/load_table.h"
#include "foundation/make_manager.h"
#include "game_config_bar_task_refresh_cost.pb.h"

namespace lordward {

template class ISingletonManager<PubManager>;

void PubManager::Init() {
    for (const auto& row : LoadTable<GameConfigBarTaskRefreshCost>().root()) {
        barTaskRefreshCostDic_[row.Id()] = &row;
    }
}

const BaseEntity_CostInfo* PubManager::GetCostByCount(int useCount) const {
    for (const auto& [id, row] : barTaskRefreshCostDic_) {
        // Both ends belong to the range: a row from 3 to 5 fits 3, 4 and 5. A fitting row without
        // a cost is passed over.
        const bool fits = row->MinCount() <= useCount && useCount <= row->MaxCount();
        if (fits && !row->costinfo().empty()) return &row->costinfo(0);
    }
    return nullptr;
}

}  // namespace lordward
