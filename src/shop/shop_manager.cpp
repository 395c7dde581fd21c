/*
 * Answers what each store sells, at what price and until when. Init indexes the tables by store
 * and tab; LoadStoreDatas and the pushes fill storeDatas_ with what the server tells of single
 * stores. Offers joins the two sources into one kind of list, and FindOffer searches that list.
 * Purchases and refreshes are only requested here: the counts change when UpdateGoodData or
 * UpdateFixTimeStore gets a push.
 */
#include "shop/shop_manager.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "game_config_store.pb.h"
#include "game_config_store_good.pb.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"
#include "shop/store_types.h"

namespace lordward {

template class ISingletonManager<ShopManager>;

void ShopManager::Init() {
    // Without this a second Init would append every good and every tab's stores once more.
    Clear();
    // The maps hold pointers to the table's rows, not copies, so the loaded tables must outlive
    // them.
    for (const auto& row : LoadTable<GameConfigStoreGood>().root()) goods_[row.Type()].push_back(&row);
    for (const auto& row : LoadTable<GameConfigStore>().root()) {
        stores_.try_emplace(row.StoreType(), &row);
        tabs_[row.StoreTab()].push_back(&row);
    }
    NetCmdManager::Register(NetCall::UPDATE_GOOD_DATA, Bind<&ShopManager::UpdateGoodData>(this));
    NetCmdManager::Register(NetCall::UPDATE_FIXTIME_STORE, Bind<&ShopManager::UpdateFixTimeStore>(this));
}

void ShopManager::Clear() {
    goods_.clear();
    stores_.clear();
    tabs_.clear();
    red_.Clear();
}

void ShopManager::LoadStoreDatas(const JsonValue& userData) {
    // The entries of these lists name their store themselves; the single objects read by takeOne
    // don't need to, as their type is given with the key.
    const auto takeAll = [&](const char* key) {
        ForEachEntry(userData.Get(key),
                     [&](const JsonValue& store) { TakeStore(store, store.Get("storeType").GetInt()); });
    };
    const auto takeOne = [&](const char* key, int storeType) {
        if (userData.HasKey(key)) TakeStore(userData.Get(key), storeType);
    };
    takeAll("fixedTimeStoreInfo");
    takeOne("nobodyStreetStoreInfo", StoreType::NobodyStreetStore);
    takeOne("reincarnationStoreInfo", StoreType::ReincarnationStore);
    takeAll("dailyStoreInfo");
}

void ShopManager::TakeStore(const JsonValue& json, int storeType) {
    // Creates the record if the store is new. In a std::map the other records stay where they are,
    // so pointers from GetStoreData to them remain valid.
    StoreData& store = storeDatas_[storeType];
    store.Init(json);
    // Set after Init, so that the type given by the caller holds whatever the JSON says.
    store.storeType = storeType;
}

void ShopManager::UpdateGoodData(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    const int storeType = data.Get("storeType").GetInt();
    const int goodId = data.Get("goodId").GetInt();
    StoreData* store = Find(storeDatas_, storeType);
    // The count belongs where the offer is read from, and the two places use different fields. A
    // store without a record here, like the Shop, counts by good in PlayerInfo and takes
    // "boughtCount"; a store with a record takes "hasBoughtCount". A good that isn't in the record
    // is passed over.
    if (storeType == StoreType::Shop || !store) {
        PlayerInfo::Instance().UpdateStoreBuyedNum(goodId, data.Get("boughtCount").GetInt());
    } else if (GoodItemData* good = store->GetGood(goodId)) {
        good->hasBoughtCount = data.Get("hasBoughtCount").GetInt();
    }
}

void ShopManager::UpdateFixTimeStore(const JsonValue& push) {
    const JsonValue store = push.Get("data");
    TakeStore(store, store.Get("storeType").GetInt());
}

const ShopManager::Goods& ShopManager::GetStoreGoodListByType(int storeType) const {
    // Lets the method return a reference even for an unknown store; being static, the empty list
    // outlives the call.
    static const Goods none;
    const Goods* goods = Find(goods_, storeType);
    return goods ? *goods : none;
}

const StoreGoodEntity* ShopManager::GetStoreGoodConfigByTypeId(int storeType, int goodId) const {
    const Goods& goods = GetStoreGoodListByType(storeType);
    const auto good = std::ranges::find(goods, goodId, [](const auto* row) { return row->Id(); });
    return good == goods.end() ? nullptr : *good;
}

const StoreData* ShopManager::GetStoreData(int storeType) const { return Find(storeDatas_, storeType); }

int ShopManager::GetStoreVip(int storeType) const {
    const StoreEntity* store = GetStoreEntity(storeType);
    return store ? store->OpenVipLevel() : 0;
}

// 0 means that no data of the store has come. The next two methods do the same.
std::int64_t ShopManager::GetCloseTime(int storeType) const {
    const StoreData* store = GetStoreData(storeType);
    return store ? store->CloseTime : 0;
}

std::int64_t ShopManager::GetNextRefreshTime(int storeType) const {
    const StoreData* store = GetStoreData(storeType);
    return store ? store->NextRefreshTime : 0;
}

int ShopManager::GetRefreshCount(int storeType) const {
    const StoreData* store = GetStoreData(storeType);
    return store ? store->RefreshedCount : 0;
}

Reward ShopManager::GetStoreRefreshCost(int storeType) const {
    constexpr int cheapRefreshes = 10, increase = 10;
    const StoreEntity* store = GetStoreEntity(storeType);
    // Only the first cost of the row counts; an empty Reward means that there is no refresh to
    // buy.
    if (!store || store->RefreshCostInfo().empty()) return {};
    const auto& cost = store->RefreshCostInfo()[0];
    // The first ten refreshes cost the table's price, each further one adds 10. With a base of 50,
    // 10 refreshes done give 50 and 12 give 50 + 2 * 10 = 70. Below ten the difference is
    // negative, which std::max turns into 0.
    const int dear =
        storeType == StoreType::ReincarnationStore ? GetRefreshCount(storeType) - cheapRefreshes : 0;
    return {cost.Type(), cost.Num() + std::max(dear, 0) * increase};
}

std::vector<StoreOffer> ShopManager::Offers(int storeType) const {
    std::vector<StoreOffer> offers;
    const StoreEntity* row = GetStoreEntity(storeType);
    // RefreshType 0 means fixed goods from the table. Other stores sell what the server has dealt,
    // so until their data comes the list is empty.
    if (!row || row->RefreshType() == 0) {
        for (const auto* good : GetStoreGoodListByType(storeType)) offers.push_back(StoreOffer::Of(*good));
    } else if (const StoreData* store = GetStoreData(storeType)) {
        for (const GoodItemData& good : store->StoreDatas) {
            // A dealt good may yield no offer, for instance when it has no price; it is left out.
            if (auto offer = StoreOffer::Of(good, storeType)) offers.push_back(*offer);
        }
    }
    return offers;
}

std::optional<StoreOffer> ShopManager::FindOffer(int storeType, int goodId) const {
    // The list is built anew at each call and the result is a copy: it shows the counts of this
    // moment, and a later push doesn't change it.
    for (const StoreOffer& offer : Offers(storeType)) {
        if (offer.goodId == goodId) return offer;
    }
    return {};
}

void ShopManager::BuyShopItem(int storeType, int goodId, int count, NetDelegate success,
                              NetDelegate fail) const {
    Ask(NetProtocol::BUY_SHOP_ITEM, {{"goodId", goodId}, {"storeType", storeType}, {"count", count}},
        std::move(success), std::move(fail));
}

void ShopManager::RefreshStore(int storeType, NetDelegate success, NetDelegate fail) const {
    Ask(NetProtocol::REFRESH_STORE, {{"storeType", storeType}}, std::move(success), std::move(fail));
}

}  // namespace lordward
