// The ways to an item: functions of the game in which the player can get it.
#include <algorithm>
#include <tuple>

#include "base_entity.pb.h"
#include "engine/core/checked.h"
#include "get_path_entity.pb.h"
#include "item_entity.pb.h"
#include "items/knapsack_manager.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

// The table holds pointers to rows, so Find gives a pointer to a pointer, which is unwrapped here.
// An unknown id gives null.
const GetPathEntity* KnapsackManager::GetGetPath(int id) const {
    auto* row = Find(paths_, id);
    return row ? *row : nullptr;
}

bool KnapsackManager::IsOpen(const GetPathEntity& path) {
    return GotoFucManager::Instance().IsOpenFull(path.Function(),
                                                 {path.Params().begin(), path.Params().end()}, false);
}

// Tries the paths in the order of the item's row and stops at the first open one. An unknown path,
// or with isCopy one to another function than Copy, ends the search with false.
bool KnapsackManager::IsOpenGetGetPath(int id, bool isCopy) const {
    const ItemEntity* item = GetItem_tab(id);
    if (!item) return false;
    for (int pathId : item->GetPath()) {
        const GetPathEntity* path = GetGetPath(pathId);
        if (!path || (isCopy && path->Function() != WndType::Copy)) return false;
        if (IsOpen(*path)) return true;
    }
    return false;
}

// One item with an open path is enough, and an empty price gives false.
bool KnapsackManager::IsOpenGetGetPath(const CostList& costs, bool isCopy) const {
    return std::ranges::any_of(costs,
                               [&](const auto& cost) { return IsOpenGetGetPath(cost.Type(), isCopy); });
}

KnapsackManager::Paths KnapsackManager::GetSortedPaths(const std::vector<int>& ids) const {
    Paths paths;
    for (int id : ids) {
        if (const GetPathEntity* path = GetGetPath(id)) paths.push_back(path);
    }
    // False sorts before true, so open paths come first: (false, 9, 1) stands before (true, 1, 2).
    // Among equals the lower Sort wins, then the lower id.
    std::ranges::stable_sort(paths, {}, [](const GetPathEntity* path) {
        return std::tuple(!IsOpen(*path), path->Sort(), path->Id());
    });
    return paths;
}

}  // namespace lordward
