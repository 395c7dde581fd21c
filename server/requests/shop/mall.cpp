/*
 * Sells a fixed list of goods for diamonds, a limited number of each, with a reduction that grows
 * with the order's total. Load shows the goods, the reductions and how many of each good the
 * player has bought. Buy counts the order against the limits, takes the reduced price and then
 * gives the items. Both work from the counts in the player's mallBought, which Buy raises.
 */
#include <algorithm>
#include <map>

#include "net/codes/shop.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

struct Good {
    int id, type, num, cost, limit;
};
// These goods are a little cheaper here than elsewhere.
const Good goods[] = {{1001, 10001, 100000, 100, 5}, {1002, 10010, 120, 25, 5}, {1003, 10012, 5, 800, 5},
                      {1004, 11003, 5, 180, 4},      {1005, 60002, 3, 80, 6},   {1006, 10003, 20000, 50, 5},
                      {1007, 11002, 50, 50, 6},      {1008, 10059, 20, 150, 3}};

struct Coupon {
    int full, reduce;
};
const Coupon allCoupons[] = {{300, 40}, {800, 140}, {1500, 320}, {3000, 800}};

int Bought(const Json& player, int id) { return player.at("mallBought").value(std::to_string(id), 0); }

void Load(Session& session, const Json&, Reply& out) {
    Json coupons = Json::array(), items = Json::array();
    for (const Coupon& coupon : allCoupons) {
        coupons.push_back({{"full", coupon.full}, {"reduce", coupon.reduce}});
    }
    for (const Good& good : goods) {
        items.push_back({{"id", good.id},
                         {"type", good.type},
                         {"num", good.num},
                         {"limit", good.limit},
                         {"cost", good.cost},
                         {"bought", Bought(session.Player(), good.id)}});
    }
    out.Push(NetCall::LOAD_ELEVEN_MALL_INFO, {{"beginTime", session.world.NextDay() - day},
                                              {"endTime", session.world.NextDay()},
                                              {"coupon", coupons},
                                              {"items", items}});
}

std::int64_t Reduced(std::int64_t total) {
    int reduce = 0;
    // The rows rise in full, so the last one that the total reaches wins: 799 is reduced by 40 to
    // 759, but 800 by 140 to 660. A total below 300 stays as it is.
    for (const Coupon& coupon : allCoupons) {
        if (coupon.full <= total) reduce = coupon.reduce;
    }
    return reduce < total ? total - reduce : total;
}

void Buy(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    std::vector<Item> items;
    std::int64_t total = 0;
    Json bought = Json::array();
    for (const Json& line : in.at("items")) {
        const auto good = std::ranges::find(goods, Number(line, "id", 1, 1 << 30), &Good::id);
        const auto count = Number(line, "count", 1, 99);
        if (good == std::end(goods)) throw Refusal{BadRequest};
        const auto sum = Bought(player, good->id) + count;
        if (sum > good->limit) throw Refusal{SoldOut};
        // Stored at once, so that a second line with the same good in one order counts on from
        // here: with a limit of 5, two lines of 3 end in SoldOut.
        player["mallBought"][std::to_string(good->id)] = sum;
        bought.push_back({{"id", good->id}, {"bought", sum}});
        AddItem(items, {good->type, good->num * count});
        total += good->cost * count;
    }
    if (items.empty()) throw Refusal{BadRequest};
    // The reduction goes by the whole order, so it can't be worked out before the last line has
    // been added.
    out.Take(player, {{Diamonds, Reduced(total)}});
    out.Give(player, items);
    out.Push(NetCall::UPDATE_ELEVEN_MALL_INFO, bought);
}

}  // namespace

const EachDay eachDay{{"mallBought", Json::object()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::LOAD_ELEVEN_MALL_INFO) = Load;
    on(NetProtocol::BUY_ELEVEN_MALL_INFO, "items:list") = Buy;
});

}  // namespace lordward::server
