// A store whose goods the server deals, as the server sends it.
#pragma once

#include <cstdint>
#include <vector>

#include "foundation/json_value.h"
#include "ui/items/reward.h"

namespace lordward {

struct GoodItemData {
    explicit GoodItemData(const JsonValue& json);

    int goodId = 0;
    int allowBuyCount = 0;
    int hasBoughtCount = 0;
    int discount = -1;  // tenths of the full price; -1: none
    std::vector<Reward> rewardInfo, costInfo;
};

struct StoreData {
    // Replaces the whole store; a missing field is 0 or empty.
    void Init(const JsonValue& json);
    GoodItemData* GetGood(int goodId);

    int storeType = 0;
    std::int64_t NextRefreshTime = 0;
    std::int64_t CloseTime = 0;  // 0: never
    int RefreshedCount = 0;
    std::vector<GoodItemData> StoreDatas;
};

}  // namespace lordward
