#pragma once

#include <string>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

// A good that the platform sells for money. Features with goods of their own give them other types.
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

    // The store's name of the good.
    const std::string& ProductId() const { return localIap.empty() ? iapId : localIap; }
    // The price in the edition's currency, or as the store writes it.
    std::string PriceText() const;
    // The full price, if the present one is this percentage of it. Empty without a percentage, and where the
    // store writes the prices itself.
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
