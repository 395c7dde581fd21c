#pragma once

#include <string>
#include <vector>

#include "server/requests/requests.h"

namespace lordward::server {

// Kinds of goods that money buys. Other kinds belong to the features that sell them.
enum GoodType { DiamondPack = 1, GrowthFund = 50, MonthCard = 200, LifeCard = 201, FilmPrivilege = 400 };

// Something that money buys.
struct PaidGood {
    int id;
    int type;
    Words name;
    double price;
    int worth;            // in diamonds: what a pack holds, and how far a good counts as recharged
    const char* icon;     // a sprite
    std::string product;  // its name in the platform's store
    std::vector<Item> rewards = {}, gifts = {};
};

// What a feature sells for money. An order holds the request's fields.
struct Sale {
    const std::vector<PaidGood>& (*goods)();
    // Refuses an order that would take money for nothing.
    void (*check)(Session& session, const PaidGood& good, const Json& order);
    // Gives the items that the player gets.
    std::vector<Item> (*deliver)(Session& owner, const PaidGood& good, const Json& order, Reply& news);
};

extern const Sale privilegeSale;
extern const Sale promotionSale;
extern const Sale warTokenSale;

// Tells how far the war tokens are by now, if one of these counters moves them: [{"taskId", "taskValue"}].
void TellWarTokens(const Session& session, const Json& changed, Reply& out);

}  // namespace lordward::server
