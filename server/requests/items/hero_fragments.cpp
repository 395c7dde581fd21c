/*
 * Sells and buys fragments of heroes at prices that depend on their quality. PriceOf finds the row
 * for a quality: Decompose pays out its sellinfo, and Buy charges its buyinfo and keeps to its
 * countlimit. What a player has bought so far is kept in heroExchangeInfo, under the fragment's id
 * as text.
 */
#include <map>
#include <string>

#include "game_config_hero.pb.h"
#include "game_config_hero_exchange.pb.h"
#include "game_config_item.pb.h"
#include "net/codes/heroes.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

HeroExchangeEntity PriceOf(const Session& session, int quality) {
    return Row<GameConfigHeroExchange>(session.world,
                                       [&](const auto& row) { return row.heroquality() == quality; });
}

void Decompose(Session& session, const Json& in, Reply& out) {
    constexpr int heroFragment = 2;
    std::map<std::int64_t, std::int64_t> rewards;
    for (const Json& entry : in.at("exchangeInfo")) {
        const auto fragment = Number(entry, "type", 1, 1 << 30), count = Number(entry, "num", 1, 1 << 20);
        out.Take(session.Player(), {{fragment, count}});
        const auto item =
            Row<GameConfigItem>(session.world, [&](const ItemEntity& row) { return row.id() == fragment; });
        if (item.type() != heroFragment) throw Refusal{BadRequest};
        for (const Item& reward : Price(PriceOf(session, item.quality()).sellinfo())) {
            // Rewards of the same kind are added up across all entries: at 5 apiece, entries of 3
            // and 2 fragments give one item of 25.
            rewards[reward.type] += reward.num * count;
        }
    }
    std::vector<Item> items;
    for (const auto& [type, num] : rewards) items.push_back({type, num});
    out.Give(session.Player(), items);
}

void Buy(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto fragment = Number(in, "type", 1, 1 << 30), count = Number(in, "num", 1, 1 << 20);
    const auto hero =
        Row<GameConfigHero>(session.world, [&](const HeroEntity& row) { return row.debrisid() == fragment; });
    const HeroExchangeEntity row = PriceOf(session, hero.quality());
    Json bought = player["heroExchangeInfo"];
    // The limit is for all purchases together, not for one: with 8 bought and a limit of 10, 2
    // more pass and 3 are refused.
    const auto sum = bought.value(std::to_string(fragment), std::int64_t{0}) + count;
    if (sum > row.countlimit()) throw Refusal{BadRequest};
    std::vector<Item> price = Price(row.buyinfo());
    for (Item& cost : price) cost.num *= count;
    out.Take(player, price);
    out.Give(player, {{fragment, count}});
    // The new total is written only after the price could be taken.
    bought[std::to_string(fragment)] = sum;
    out.Change(player, {{"heroExchangeInfo", bought}});
}

}  // namespace

// Buy reads this with value(), which throws on anything but an object, null included.
const AtFirst atFirst{{"heroExchangeInfo", Json::object()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::HERO_FRAGMENT_DECOMPOSE, "exchangeInfo:list") = Decompose;
    on(NetProtocol::HERO_FRAGMENT_DECOMPOSE_EXCHANGE, "type num") = Buy;
});

}  // namespace lordward::server
