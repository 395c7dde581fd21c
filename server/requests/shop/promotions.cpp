/*
 * Sells a fixed table of limited offers, some for diamonds and some for real money. A diamond
 * offer is bought in Buy at once, while a money offer goes through the functions of promotionSale,
 * which look it up by the type of the paid good. Both ways end in Count, which raises the tally in
 * the player's promotionBought, and Check holds that tally against the limit. Describe builds the
 * page with the present tallies, so it has to run after Count when a purchase is to show.
 */
#include <algorithm>

#include "net/codes/shop.h"
#include "server/requests/shop/payments.h"

namespace lordward::server {
namespace {

struct Promotion {
    int type;  // also the type of the paid good
    // 0 marks an offer for money: Describe announces it as such, and Buy refuses it.
    int diamonds;
    const char* product;
    int percent;  // of the full price
    int limit;
    std::vector<Item> rewards;
};

const Promotion promotions[] = {
    {601, 60, "", 85, 3, {{60001, 5}, {10001, 30000}}},
    {602, 0, "promotion_hero", 40, 1, {{10012, 10}, {11003, 8}}},
    {603, 180, "", 80, 2, {{10003, 50000}, {11002, 100}}},
    {604, 0, "promotion_stars", 25, 2, {{11003, 20}, {10000, 500}}},
    {605, 0, "promotion_royal", 20, 1, {{60002, 10}, {10012, 20}, {10000, 1000}}},
};

// The list is built on the first call and then stays, so the reference can be kept.
const std::vector<PaidGood>& Goods() {
    // The second number has to be a type in promotions, since CheckOrder and Deliver find the
    // offer by it and refuse the good otherwise.
    static const std::vector<PaidGood> goods = {
        {402, 602, {"Hero pack", "英雄特惠"}, 4.99, 300, "null", "promotion_hero"},
        {404, 604, {"Star pack", "升星特惠"}, 9.99, 600, "null", "promotion_stars"},
        {405, 605, {"Royal pack", "皇家特惠"}, 19.99, 1200, "null", "promotion_royal"},
    };
    return goods;
}

const Promotion& PromotionOf(std::int64_t type) {
    const auto found = std::ranges::find(promotions, type, &Promotion::type);
    if (found == std::end(promotions)) throw Refusal{BadRequest};
    return *found;
}

int Bought(const Json& player, int type) {
    // A type that was not bought yet has no key and counts as 0. The object promotionBought itself
    // must exist, since at() throws without it.
    return player.at("promotionBought").value(std::to_string(type), 0);
}

void Check(Session& session, const Promotion& promotion) {
    // With a limit of 3, tallies of 0, 1 and 2 pass and 3 is refused.
    if (Bought(session.Player(), promotion.type) >= promotion.limit) throw Refusal{SoldOut};
}

void Count(Json& player, const Promotion& promotion) {
    player["promotionBought"][std::to_string(promotion.type)] = Bought(player, promotion.type) + 1;
}

// The offers as the client reads them. They change at midnight.
Json Describe(const Session& session) {
    Json items = Json::array();
    for (const Promotion& promotion : promotions) {
        const bool isForMoney = promotion.diamonds == 0;
        items.push_back({{"rewardInfo", RewardList(promotion.rewards)},
                         {"promotionType", isForMoney ? 1 : 0},
                         {"promotionMoney", promotion.diamonds},
                         {"promotionPrice", promotion.product},
                         {"costMoney", promotion.percent},
                         {"costPrice", promotion.percent},
                         {"goodType", promotion.type},
                         {"limitCount", promotion.limit},
                         {"boughtCount", Bought(session.Player(), promotion.type)},
                         {"refreshType", 1}});
    }
    return {{"endTime", session.world.NextDay()}, {"items", items}};
}

// Buys an offer for diamonds. The client's page counts the purchase itself, so nothing more is told.
void Buy(Session& session, const Json& in, Reply& out) {
    const Promotion& promotion = PromotionOf(Number(in, "goodType", 1, 10000));
    // Without this an offer for money would cost 0 diamonds here.
    if (promotion.diamonds == 0) throw Refusal{BadRequest};
    Check(session, promotion);
    out.Take(session.Player(), {{Diamonds, promotion.diamonds}});
    out.Give(session.Player(), promotion.rewards);
    // The tally rises last, so a purchase refused further up uses up none of the limit.
    Count(session.Player(), promotion);
}

void CheckOrder(Session& session, const PaidGood& good, const Json&) {
    Check(session, PromotionOf(good.type));
}

std::vector<Item> Deliver(Session& owner, const PaidGood& good, const Json& order, Reply& news) {
    const Promotion& promotion = PromotionOf(good.type);
    // The rewards are returned in either case, but an order from another day must not use up
    // today's limit.
    if (IsOfToday(order)) Count(owner.Player(), promotion);
    news.Push(NetCall::PROMOTION_GIFT_DATA, Describe(owner));
    return promotion.rewards;
}

}  // namespace

const Sale promotionSale = {&Goods, &CheckOrder, &Deliver};

// An empty object is enough to set the tallies back, because Bought reads a missing type as 0.
const EachDay eachDay{{"promotionBought", Json::object()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::PROMOTION_GIFT_DATA) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::PROMOTION_GIFT_DATA, Describe(session));
    };
    on(NetProtocol::PROMOTION_GIFT_BUY, "goodType") = Buy;
    on(NetProtocol::PROMOTION_GIFT_CHECK, "goodType") = [](Session& session, const Json& in, Reply&) {
        Check(session, PromotionOf(Number(in, "goodType", 1, 10000)));
    };
});

}  // namespace lordward::server
