#pragma once

#include <string>
#include <vector>

#include "server/requests/requests.h"

namespace lordward::server {

// Types of goods that are sold for money. Further types belong to the features that sell them.
enum GoodType { DiamondPack = 1, GrowthFund = 50, MonthCard = 200, LifeCard = 201, FilmPrivilege = 400 };

// A good that is sold for money.
struct PaidGood {
    int id;
    int type;
    Words name;
    double price;
    int worth;            // in diamonds: the contents of a pack, and how much any good counts as a recharge
    const char* icon;     // a sprite
    std::string product;  // its name in the platform's store
    std::vector<Item> rewards = {}, gifts = {};
};

// The goods that a feature sells for money. An order holds the request's fields.
struct Sale {
    const std::vector<PaidGood>& (*goods)();
    // Refuses an order for which the player would pay without getting anything.
    void (*check)(Session& session, const PaidGood& good, const Json& order);
    // Delivers the good. Returns the items that the player gets.
    std::vector<Item> (*deliver)(Session& owner, const PaidGood& good, const Json& order, Reply& news);
};

extern const Sale privilegeSale;
extern const Sale promotionSale;
extern const Sale warTokenSale;

// Tells the player how far his war tokens are, if one of the changed counters moves them: [{"taskId",
// "taskValue"}].
void TellWarTokens(const Session& session, const Json& changed, Reply& out);

}  // namespace lordward::server
