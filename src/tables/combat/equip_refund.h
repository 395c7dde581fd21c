// The items that come back when a piece of equipment is decomposed. The preview and the server count with the
// same function.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <vector>

#include "config/row_index.h"
#include "equip_entity.pb.h"

namespace lordward {

// An item that raises stars.
struct StarItem {
    int id = 0;
    int quality = 0;
    std::int64_t exp = 0;
};

// The items that a piece has cost, and the share of them that comes back.
struct EquipCosts {
    std::int64_t starExp = 0;
    float starRate = 0;
    std::vector<BaseEntity_CostInfo> strengthening;  // the costs of each level
    float strengthRate = 0;
};

// Items and how many, in the order in which they are shown.
using Refund = RowIndex<int, std::int64_t>;

// Star experience comes back in the best items first; strengthening is rounded down for each level.
inline Refund GetEquipRefund(const EquipEntity& row, const EquipCosts& costs,
                             std::vector<StarItem> starItems) {
    Refund refund;
    auto exp = static_cast<std::int64_t>(costs.starRate * static_cast<float>(costs.starExp));
    std::ranges::stable_sort(starItems, std::greater(), &StarItem::quality);
    for (const StarItem& item : starItems) {
        if (item.exp < 1 || exp < item.exp) continue;
        refund[item.id] += exp / item.exp;
        exp %= item.exp;
    }
    for (const auto& reward : row.decomposereward()) refund[reward.type()] += reward.num();
    for (const auto& cost : costs.strengthening) {
        refund[cost.type()] +=
            static_cast<std::int64_t>(std::floor(costs.strengthRate * static_cast<float>(cost.num())));
    }
    return refund;
}

}  // namespace lordward
