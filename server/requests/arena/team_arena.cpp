/*
 * Sells further fights for the two team arenas, paid in diamonds and limited by the length of a
 * price list. The counters are registered as fields of the day.
 */
#include "net/codes/arena.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// Buys another fight in one of the two team arenas; each arena has its own price.
void BuyFights(Session& session, const Json& in, Reply& out) {
    const bool isOfFive = Number(in, "type", 0, 1) == 1;
    const char* key = isOfFive ? "arena5v5BuyCount" : "arena3v3BuyCount";
    const Json prices =
        Setting(session.world, isOfFive ? "teamArena5v5BattleCost" : "teamArena3v3BattleCost");
    Json& player = session.Player();
    const std::size_t bought = player[key];
    const auto count = static_cast<std::size_t>(Number(in, "count", 1, 100));
    // The list has one price for each purchase of the day, so its length is the limit. With 2
    // bought and a count of 3, prices 2 to 4 are added up, which needs at least 5 entries.
    if (bought + count > prices.size()) throw Refusal{DailyLimit};
    std::int64_t cost = 0;
    for (std::size_t i = bought; i < bought + count; ++i) cost += prices[i].get<std::int64_t>();
    out.Take(player, {{Diamonds, cost}});
    out.Change(player, {{key, bought + count}});
}

}  // namespace

const EachDay eachDay{
    {"arena3v3BattleCount", 0}, {"arena5v5BattleCount", 0}, {"arena3v3BuyCount", 0}, {"arena5v5BuyCount", 0}};

const Requests requests([](RequestTable& on) { on(NetProtocol::BUY_PVP_COUNT, "type count") = BuyFights; });

}  // namespace lordward::server
