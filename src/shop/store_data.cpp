/*
 * Reads a store and its goods from the server's JSON and finds a good by its id.
 */
#include "shop/store_data.h"

#include <algorithm>

#include "foundation/entries.h"

namespace lordward {

// The discount is tested with HasKey because a missing field would read as 0, while -1 stands for
// no discount.
GoodItemData::GoodItemData(const JsonValue& json)
    : goodId(json.Get("goodId").GetInt()),
      allowBuyCount(json.Get("allowBuyCount").GetInt()),
      hasBoughtCount(json.Get("hasBoughtCount").GetInt()),
      discount(json.HasKey("discount") ? json.Get("discount").GetInt() : -1),
      rewardInfo(ReadRewards(json.Get("rewardInfo"))),
      costInfo(ReadRewards(json.Get("costInfo"))) {}

void StoreData::Init(const JsonValue& json) {
    storeType = json.Get("storeType").GetInt();
    NextRefreshTime = json.Get("nextRefreshTime").GetLong();
    CloseTime = json.Get("closeTime").GetLong();
    RefreshedCount = json.Get("refreshedCount").GetInt();
    Refill(StoreDatas, json.Get("goodInfo"),
           [](auto& goods, const JsonValue& good) { goods.emplace_back(good); });
}

// The pointer leads into StoreDatas, so it must not be kept past the next Init, which replaces the
// goods. An unknown id gives nullptr.
GoodItemData* StoreData::GetGood(int goodId) {
    const auto good = std::ranges::find(StoreDatas, goodId, &GoodItemData::goodId);
    return good == StoreDatas.end() ? nullptr : &*good;
}

}  // namespace lordward
