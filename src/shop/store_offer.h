#pragma once

#include <optional>
#include <string>

#include "ui/items/reward.h"

class StoreGoodEntity;

namespace lordward {

struct GoodItemData;

// A good for sale, from a row of the goods table or dealt by the server. The offer is a copy, so it stays
// what the player has agreed to.
struct StoreOffer {
    static StoreOffer Of(const StoreGoodEntity& row);
    // None for a good without a price or without a reward.
    static std::optional<StoreOffer> Of(const GoodItemData& good, int storeType);

    bool IsSoldOut() const { return left && *left < 1; }
    // The price before the discount; 0 without one.
    std::int64_t OldPrice() const;
    // The reason why the player may not buy the good yet; empty when he may.
    std::string Obstacle() const;

    int storeType = 0;  // 0: the caller sells the good itself
    int goodId = 0;
    Reward reward, cost;
    std::optional<int> left;  // none: no limit
    int discount = -1;        // tenths of the full price; -1: none
    int storey = 0;           // the storey of the magic tower that the player has to reach first
    int guildLevel = 0;

    bool operator==(const StoreOffer&) const = default;
};

}  // namespace lordward
