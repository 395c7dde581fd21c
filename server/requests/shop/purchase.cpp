/*
 * Sells stamina and coins for diamonds, hands out the gifts of VIP levels and runs a store that
 * saves up stamina. The handlers change the player through Reply, so that taking, giving and the
 * new counters go the same way. The daily counters choose the next price as well as enforcing the
 * limit. KeepStamina fills the power of chargingStation, TakeStoredStamina moves it to the player,
 * and UpgradeStaminaStore raises the level that sets its rate and maximum.
 */
#include <algorithm>
#include <array>

#include "game_config_charging_station_level.pb.h"
#include "game_config_vip_level.pb.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// The client shows prices and amounts from these settings, so the settings must have the same values.
constexpr std::array staminaPrices = {20, 20, 40, 40, 60, 80, 100};  // "buyPpCost"
constexpr int staminaPerPurchase = 120;                              // "buyPpReward"
constexpr std::array coinPrices = {10, 10, 20, 20, 30, 40, 50};      // "buyGoldCost"
constexpr int coinsPerPurchase = 5000;                               // "buyCoinRewardParam1"; Param2 is 0
constexpr int mostPurchases = 100;

// The number of purchases so far is the index, and beyond the end the last price stays: of seven
// prices, the 7th purchase and the 50th both cost the last one.
template <std::size_t Size>
int Price(const std::array<int, Size>& prices, int bought) {
    return prices[std::min<std::size_t>(bought, Size - 1)];
}

void BuyStamina(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    int bought = player["dailyBuyPpCount"];
    // Each purchase has its own price: three of them after one earlier purchase cost 20 + 40 + 40
    // = 100 diamonds and bring 360 stamina.
    for (auto left = Number(in, "buyCount", 1, mostPurchases); left > 0; --left) {
        if (bought >= mostPurchases) throw Refusal{DailyLimit};
        out.Take(player, {{Diamonds, Price(staminaPrices, bought++)}});
        out.Give(player, {{Stamina, staminaPerPurchase}});
    }
    out.Change(player, {{"dailyBuyPpCount", bought}});
}

void BuyCoins(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const int bought = player["buyCoinCount"];
    if (bought >= mostPurchases) throw Refusal{DailyLimit};
    out.Take(player, {{Diamonds, Price(coinPrices, bought)}});
    // The amount grows with each purchase of the day: the third one costs 20 diamonds and brings
    // 15000 coins.
    out.Give(player, {{Coins, coinsPerPurchase * (bought + 1)}});
    out.Change(player, {{"buyCoinCount", bought + 1}});
}

void BuyVipGift(Session& session, const Json& in, Reply& out) {
    constexpr int boughtBefore = 1303;
    Json& player = session.Player();
    const auto level = Number(in, "level", 1, 1000);
    const auto row =
        Row<GameConfigVipLevel>(session.world, [&](const auto& all) { return all.level() == level; });
    if (player["vipScore"] < row.score()) throw Refusal{BadRequest};
    // This is a copy. The player's own list changes only through out.Change at the end.
    Json bought = player["vipLevelRewardRecord"];
    if (std::ranges::find(bought, Json(level)) != bought.end()) throw Refusal{boughtBefore};
    // The qualified name is needed, because the template Price above hides the function for cost
    // lists.
    out.Take(player, server::Price(row.costinfo()));
    out.Give(player, server::Price(row.rewardinfo()));
    bought.push_back(level);
    out.Change(player, {{"vipLevelRewardRecord", bought}});
}

// Null if the table has no such level. For an upgrade that means the top is reached.
const ChargingStationLevelEntity* StoreLevel(const World& world, int level) {
    return FindRow<GameConfigChargingStationLevel>(world,
                                                   [&](const auto& row) { return row.level() == level; });
}

void UpgradeStaminaStore(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json store = player["chargingStation"];
    const int level = store["level"].get<int>() + 1;
    const auto* row = StoreLevel(session.world, level);
    if (!row) throw Refusal{BadRequest};
    // The price stands in the row of the level to be reached, so the first upgrade, from 0, pays
    // for level 1.
    out.Take(player, server::Price(row->costinfo()));
    store["level"] = level;
    out.Change(player, {{"chargingStation", store}});
}

void TakeStoredStamina(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json store = player["chargingStation"];
    // The stored power is the upper bound, so the subtraction can't go below 0.
    const auto num = Number(in, "num", 1, store["power"]);
    AddTo(store["power"], -num);
    out.Change(player, {{"chargingStation", store}});
    out.Give(player, {{Stamina, num}});
}

}  // namespace

// Saves points in tenths and carries the remainder: 3 points at a rate of 5 with 7 tenths left
// over make 22 tenths, so power grows by 2 and 2 tenths remain. A store at level 0 borrows the
// maximum of level 1, but its rate is 1. It writes to the player directly and tells the client
// nothing.
void KeepStamina(const World& world, Json& player, std::int64_t points) {
    Json& store = player["chargingStation"];
    const bool isNew = store["level"] == 0;
    const auto* row = StoreLevel(world, isNew ? 1 : store["level"].get<int>());
    if (!row) return;
    const std::int64_t tenths =
        store.value("tenths", std::int64_t{0}) + points * (isNew ? 1 : row->transformrate());
    const std::int64_t power = store["power"];
    // The outer max keeps power that is already above the maximum from being cut. What doesn't fit
    // is lost, since only the remainder is carried on.
    store["power"] = std::max(power, std::min<std::int64_t>(power + tenths / 10, row->maxpower()));
    store["tenths"] = tenths % 10;
}

const AtFirst atFirst{{"vipLevelRewardRecord", Json::array()},
                      {"chargingStation", {{"level", 0}, {"power", 0}}}};
const EachDay eachDay{{"dailyBuyPpCount", 0}, {"buyCoinCount", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_KNAPSACK_BUY_PP, "buyCount") = BuyStamina;
    on(NetProtocol::BUY_COIN) = BuyCoins;
    on(NetProtocol::BUY_VIP_GIFT, "level") = BuyVipGift;
    on(NetProtocol::ON_PLAYER_POWER_REP_LEVEL_UP) = UpgradeStaminaStore;
    on(NetProtocol::ON_PLAYER_POWER_REC, "num") = TakeStoredStamina;
});

}  // namespace lordward::server
