// Gifts that the server offers to a player, on tabs of their own.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "ui/items/reward.h"

namespace lordward {

struct PrivilegeTabInfo {
    enum Type { normal = 1, special = 2 };  // a list of gifts, or a single one

    int tabId = 0;
    std::string tabName;
    int type = 0;
    bool isError = false;  // nothing is on offer
};

struct PrivilegeGiftInfo {
    explicit PrivilegeGiftInfo(const JsonValue& json);

    bool IsForLevel() const { return timeRule == 3; }
    bool IsForDiamonds() const { return buyWay == 0; }
    bool IsDaily() const { return resetType == 2; }
    // Two orders that were open at once may bring more than that.
    int Left() const { return std::max(buyCount - boughtCount, 0); }
    bool IsRunning(std::int64_t now) const { return endTime == 0 || (beginTime <= now && now <= endTime); }
    // Whether its button can be pressed.
    bool IsForSale(std::int64_t now) const {
        const bool isEndless = IsForLevel() && endTime == 0;
        return Left() > 0 && (isEndless || (beginTime < now && now < endTime));
    }
    // What the price is of the full one, in percent.
    int Percent() const;

    std::string giftId;
    int resetType = 0;
    int timeRule = 0;
    int buyWay = 0;
    int money = 0;  // diamonds
    int giftQuality = 0;
    std::int64_t beginTime = 0, endTime = 0;  // 0: it doesn't end
    int minLevel = 0;
    int heroId = 0;  // who presents it
    std::string giftName;
    int tabId = 0;
    std::string price;        // the store's name of the good that it is sold as
    std::string originPrice;  // as a text, for gifts that no good of the store stands for
    std::string discount;
    std::string icon;  // the item that stands for it
    std::string desc;
    int buyCount = 0, boughtCount = 0;
    std::string eventId;
    std::vector<Reward> rewardInfo;
};

}  // namespace lordward
