// Gifts that the server offers to a player, on tabs of their own.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

struct PrivilegeTabInfo {
    enum Type { normal = 1, special = 2 };  // a tab has a list of gifts, or a single one

    int tabId = 0;
    std::string tabName;
    int type = 0;
    bool isError = false;  // the tab has nothing on offer
};

struct PrivilegeGiftInfo {
    explicit PrivilegeGiftInfo(const JsonValue& json);

    bool IsForLevel() const { return timeRule == 3; }
    bool IsForDiamonds() const { return buyWay == 0; }
    bool IsDaily() const { return resetType == 2; }
    // Two orders at the same time may have bought more than the limit.
    int Left() const { return std::max(buyCount - boughtCount, 0); }
    bool IsRunning(std::int64_t now) const { return endTime == 0 || (beginTime <= now && now <= endTime); }
    // Whether the gift's button can be pressed.
    bool IsForSale(std::int64_t now) const {
        const bool isEndless = IsForLevel() && endTime == 0;
        return Left() > 0 && (isEndless || (beginTime < now && now < endTime));
    }
    // The price in percent of the full price.
    int Percent() const;

    std::string giftId;
    int resetType = 0;
    int timeRule = 0;
    int buyWay = 0;
    int money = 0;  // diamonds
    int giftQuality = 0;
    std::int64_t beginTime = 0, endTime = 0;  // 0: the gift stays on offer
    int minLevel = 0;
    int heroId = 0;  // the hero who presents the gift
    std::string giftName;
    int tabId = 0;
    std::string price;        // the store's name of the good as which the gift is sold
    std::string originPrice;  // the full price as a text, for gifts without a good in the store
    std::string discount;
    std::string icon;  // the item whose icon the gift has
    std::string desc;
    int buyCount = 0, boughtCount = 0;
    std::string eventId;
    std::vector<Reward> rewardInfo;
};

}  // namespace lordward
