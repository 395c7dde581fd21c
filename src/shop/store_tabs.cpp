// Which tabs of the store window are open to the player, and which he hasn't looked at today.
#include <algorithm>

#include "net/game_manager.h"
#include "player/player_info.h"
#include "shop/hooks.h"
#include "shop/shop_manager.h"
#include "shop/store_types.h"
#include "store_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

// StoreTabId::None may be among the ids, so SortedTabs and GetEnterRed leave it out themselves.
std::vector<int> ShopManager::GetTabIds() const {
    std::vector<int> ids;
    for (const auto& [id, stores] : tabs_) ids.push_back(id);
    return ids;
}

const ShopManager::Stores& ShopManager::GetTabStoreList(int tabId) const {
    // Static, because the method returns a reference, and a local list would be gone by then.
    static const Stores none;
    const auto tab = tabs_.find(tabId);
    return tab == tabs_.end() ? none : tab->second;
}

// Judges progress alone, not VIP level or the trader's stay. isTips is handed on to the check:
// OnLockedTab passes true after a tap, IsOpen passes false as it only asks. Tabs without a case
// have no such condition.
bool ShopManager::IsFullOpenCase(int tabId, bool isTips) const {
    const auto isOpen = [isTips](int function) {
        return GotoFucManager::Instance().IsLevelFull(function, isTips);
    };
    switch (tabId) {
        case StoreTabId::KarlStore:
            return isOpen(WndType::KarlStore);
        case StoreTabId::ReincarnationStore:
            return isOpen(WndType::LostCloister);
        case StoreTabId::MagicTowerShop:
            return isOpen(WndType::MagicTower);
        case StoreTabId::ArenaStore:
            return isOpen(WndType::ArenaStore);
        case StoreTabId::SocietyShop:
            return shopHooks.isGuildShopOpen(isTips);
        case StoreTabId::ReputationShop:
            return isOpen(WndType::WorldBoss);
        default:
            return true;
    }
}

bool ShopManager::IsTraderThere() const {
    return GetCloseTime(StoreType::NobodyStreetStore) >= GameManager::Instance().GetCurrentTime();
}

// Tests three things in turn: that the first store isn't closed (1 means closed), the VIP level,
// and progress. The trader's stay waives only the VIP level: a player with level 2 where 5 is
// needed passes that test while the trader is there and fails it once he has left. A tab without
// stores is judged by progress alone.
bool ShopManager::IsOpen(int tabId) const {
    const Stores& stores = GetTabStoreList(tabId);
    if (!stores.empty()) {
        const StoreEntity& first = *stores[0];
        if (first.IsOpen() == 1) return false;
        const bool isForAll = first.StoreType() == StoreType::NobodyStreetStore && IsTraderThere();
        if (!isForAll && PlayerInfo::Instance().VipLevel() < GetStoreVip(first.StoreType())) return false;
    }
    return IsFullOpenCase(tabId, false);
}

bool ShopManager::GetEnterRed() const {
    return std::ranges::any_of(GetTabIds(),
                               [this](int tabId) { return tabId != StoreTabId::None && GetTabRed(tabId); });
}

}  // namespace lordward
