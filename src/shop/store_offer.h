#pragma once

#include <optional>
#include <string>

#include "ui/items/reward.h"

class StoreGoodEntity;

namespace lordward {

struct GoodItemData;

// Something for sale, whoever decides on it: a row of the goods table, or a good that the server dealt. It is
// a copy: what was offered stays what the player agreed to.
struct StoreOffer {
    static StoreOffer Of(const StoreGoodEntity& row);
    // None for a good without a price or without anything to get for it.
    static std::optional<StoreOffer> Of(const GoodItemData& good, int storeType);

    bool IsSoldOut() const { return left && *left < 1; }
    // The price before the discount; 0 without one.
    std::int64_t OldPrice() const;
    // Why the player may not buy it yet; empty when he may.
    std::string Obstacle() const;

    int storeType = 0;  // 0: whoever asks sells it himself
    int goodId = 0;
    Reward reward, cost;
    std::optional<int> left;  // none: as many as he likes
    int discount = -1;        // tenths of the full price; -1: none
    int storey = 0;           // of the magic tower, to be reached first
    int guildLevel = 0;

    bool operator==(const StoreOffer&) const = default;
};

}  // namespace lordward
