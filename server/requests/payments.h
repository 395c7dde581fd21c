#pragma once

#include <string>
#include <vector>

#include "server/requests/requests.h"

namespace lordward::server {

/// Kinds of goods that money buys. Other kinds belong to the features that sell them.
enum GoodType { kDiamondPack = 1, kMonthCard = 200, kLifeCard = 201, kFilmPrivilege = 400 };

/// Something that money buys.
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

}  // namespace lordward::server
