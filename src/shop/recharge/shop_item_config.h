#pragma once

#include <string>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

// Something that the platform sells for money. Features that sell goods of their own give them other types.
struct ShopItemConfig {
    enum Type {
        Diamonds = 1,
        GrowthFund = 50,
        MonthCard = 200,
        LifeCard = 201,
        PrivilegeGift = 300,
        FreeVideo = 400
    };

    explicit ShopItemConfig(const JsonValue& json);

    // The store's name for it.
    const std::string& ProductId() const { return localIap.empty() ? iapId : localIap; }
    // In the edition's currency, or in the store's own words.
    std::string PriceText() const;
    // What it would cost if this price were so many percent of the full one; empty for none, and where the
    // store has words of its own for the price.
    std::string FullPriceText(int percent) const;

    int id = 0;
    std::string name;
    float price = 0;
    int money = 0;  // diamonds
    int vipScore = 0;
    int type = 0;
    std::string icon;
    std::string iapId, localIap;
    std::vector<Reward> rewardInfo, giftInfo;
    int firstPayDouble = 0;
};

}  // namespace lordward
