// The stores: their goods, prices and opening times. Goods stand in a table or are dealt by the server; an
// offer is the same for both:
//
//     for (const StoreOffer& offer : ShopManager::Instance().Offers(StoreType::KarlStore)) ...
//     BuyTipCtrl::Create(offer, onBought);
//
// Bought items come with the player's bag, and a push before the reply tells how many are left.
#pragma once

#include <map>
#include <optional>
#include <vector>

#include "config/row_index.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "player/daily_red.h"
#include "shop/store_data.h"
#include "shop/store_offer.h"

class StoreEntity;
class StoreGoodEntity;

namespace lordward {

class ShopManager : public ISingletonManager<ShopManager>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Stores = std::vector<const StoreEntity*>;
    using Goods = std::vector<const StoreGoodEntity*>;

    void Init() override;
    void Clear() override;

    // Reads the player's data; stores that are missing there stay as they are.
    void LoadStoreDatas(const JsonValue& userData);
    // Reads how many of a good the player has bought by now.
    void UpdateGoodData(const JsonValue& push);

    // None for an unknown store.
    const StoreEntity* GetStoreEntity(int storeType) const { return stores_.Get(storeType); }
    const Goods& GetStoreGoodListByType(int storeType) const;
    const StoreGoodEntity* GetStoreGoodConfigByTypeId(int storeType, int goodId) const;
    const StoreData* GetStoreData(int storeType) const;
    int GetStoreVip(int storeType) const;
    std::int64_t GetCloseTime(int storeType) const;
    std::int64_t GetNextRefreshTime(int storeType) const;
    int GetRefreshCount(int storeType) const;
    // The price of new goods in a store; none where the player can't ask for them.
    Reward GetStoreRefreshCost(int storeType) const;

    // The offers of a store, in its own order.
    std::vector<StoreOffer> Offers(int storeType) const;
    std::optional<StoreOffer> FindOffer(int storeType, int goodId) const;
    void BuyShopItem(int storeType, int goodId, int count, NetDelegate success, NetDelegate fail) const;
    void RefreshStore(int storeType, NetDelegate success, NetDelegate fail) const;

    // Tabs of the store window, in the order of the table.
    std::vector<int> GetTabIds() const;
    const Stores& GetTabStoreList(int tabId) const;
    // Whether the player has reached what the tab asks for; `isTips`: if not, he is told what is missing.
    bool IsFullOpenCase(int tabId, bool isTips) const;
    // Whether the tab is open: the player also needs its VIP level.
    bool IsOpen(int tabId) const;
    // Whether the trader is there: he comes for a while, for all players.
    bool IsTraderThere() const;

    // Open tabs that the player hasn't looked at today.
    void GetRedEntity() { red_.Load(); }
    bool GetTabRed(int tabId) const { return IsOpen(tabId) && !red_.IsClicked(tabId); }
    void SetClick(int tabId) { red_.SetClick(tabId); }
    bool GetEnterRed() const;

  private:
    void UpdateFixTimeStore(const JsonValue& push);
    void TakeStore(const JsonValue& json, int storeType);

    std::map<int, Goods> goods_;
    RowIndex<int, const StoreEntity*> stores_;
    RowIndex<int, Stores> tabs_;
    std::map<int, StoreData> storeDatas_;
    DailyRed red_{"shop_daily_red_"};
};

}  // namespace lordward
