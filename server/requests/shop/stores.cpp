/*
 * Runs the stores, which are of two kinds. Those with refreshtype 0 sell straight from the table
 * and count purchases in mallStoreInfo, which DealStores empties when the week changes. The others
 * sell a random hand of goods kept in fixedTimeStoreInfo, with prices and counts of their own,
 * until they are dealt anew by DealStores or Refresh. Buy and Refresh both pass through OpenStore,
 * which checks the VIP level or the closing time. MeetTrader sets that closing time and relies on
 * the trader's store having been dealt for the present day.
 */
#include <algorithm>

#include "game_config_store.pb.h"
#include "game_config_store_good.pb.h"
#include "net/codes/shop.h"
#include "server/requests/guild/guild.h"
#include "server/requests/shop/shop.h"
#include "server/table_rows.h"
#include "server/vip.h"

namespace lordward::server {
namespace {

constexpr int trader = 4;    // open to all for a while, and always from a VIP level on
constexpr int cloister = 5;  // each refresh costs more
constexpr int tooEarly = 1301, traderGone = 1306;
constexpr std::size_t goodCount = 8;

using StoreRow = StoreEntity;
using GoodRow = StoreGoodEntity;

// The store with its present goods; null if it has none yet.
Json* Dealt(Json& player, int storeType) {
    // The result points into the player's array, so adding a store to that array can make it
    // invalid.
    return FindBy(player["fixedTimeStoreInfo"], "storeType", storeType);
}

// Offers a good. About every third one is cheaper, if the lower price is a whole number, since the client
// computes the full price from it.
Json DealGood(World& world, const GoodRow& row) {
    Json good = {{"goodId", row.id()}, {"allowBuyCount", row.limitbuycount()}, {"hasBoughtCount", 0}};
    std::int64_t price = row.costnum();
    const std::int64_t tenths = world.Draw(5, 9);
    // A price of 25 with 6 tenths gives 150, so it becomes 15, from which the client gets back 25.
    // With 5 tenths it gives 125, so the good keeps its full price.
    if (world.Draw(1, 3) == 1 && price * tenths % 10 == 0) {
        price = price * tenths / 10;
        good["discount"] = tenths;
    }
    good["rewardInfo"] = RewardList({{row.rewardtype(), row.rewardnum()}});
    good["costInfo"] = RewardList({{row.costtype(), price}});
    return good;
}

Json DealGoods(World& world, int storeType) {
    std::vector<const GoodRow*> rows;
    for (const auto& row : Rows<GameConfigStoreGood>(world).root()) {
        if (row.type() == storeType) rows.push_back(&row);
    }
    std::ranges::shuffle(rows, world.dice);
    // Cutting the shuffled list gives a random choice without repeats. The min matters for short
    // lists, which resize would otherwise fill up with null pointers.
    rows.resize(std::min(rows.size(), goodCount));
    Json goods = Json::array();
    for (const GoodRow* row : rows) goods.push_back(DealGood(world, *row));
    return goods;
}

Json NewStore(World& world, int storeType) {
    // These two change at midnight, the others six hours after they were dealt. A closeTime of 0
    // lies in the past, so a new trader is closed until MeetTrader opens him.
    const bool isDaily = storeType == trader || storeType == cloister;
    return {{"storeType", storeType},
            {"nextRefreshTime", isDaily ? world.NextDay() : world.Now() + 6 * hour},
            {"closeTime", 0},
            {"refreshedCount", 0},
            {"goodInfo", DealGoods(world, storeType)}};
}

// Puts new goods into a store. It still closes when it was going to: the trader stays as long as he has said.
void Renew(World& world, Json& store) {
    // Has to be read first, since the assignment below replaces the whole store, closeTime
    // included.
    const std::int64_t closeTime = store["closeTime"];
    store = NewStore(world, store["storeType"]);
    store["closeTime"] = closeTime;
}

// The next time is reckoned from the renewal, so a player who stayed away for several periods gets
// one renewal, not several.
bool IsDue(const World& world, const Json& store) { return world.Now() >= store["nextRefreshTime"]; }

// The store's row; refuses the request if the store isn't open to the player.
StoreRow OpenStore(const Session& session, std::int64_t storeType) {
    const auto row = Row<GameConfigStore>(session.world, [&](const auto& store) {
        return store.storetype() == storeType && store.isopen() != 1;
    });
    // From this VIP level on the closing time doesn't matter. Below it the store must have been
    // dealt and not have closed yet.
    if (VipLevel(session) >= row.openviplevel()) return row;
    const Json* store = Dealt(session.Player(), int(storeType));
    if (!store || session.world.Now() > (*store)["closeTime"]) throw Refusal{traderGone};
    return row;
}

Item RefreshPrice(const StoreRow& row, const Json& store) {
    // A store without a price in its row can't be refreshed before its time.
    if (row.refreshcostinfo().empty()) throw Refusal{tooEarly};
    const auto& cost = row.refreshcostinfo(0);
    // The first refreshes cost the plain price. With 10 behind him the player pays nothing extra,
    // with 11 he pays 10 more and with 13 he pays 30 more.
    const int dear = row.storetype() == cloister ? store["refreshedCount"].get<int>() - 10 : 0;
    return {cost.type(), cost.num() + std::max(dear, 0) * 10};
}

// Puts new goods into a store: free once its time has come, and for a price before.
void Refresh(Session& session, const Json& in, Reply& out) {
    World& world = session.world;
    Json& player = session.Player();
    const StoreRow row = OpenStore(session, Number(in, "storeType", 1, 1000));
    // Such a store sells fixed goods from the table, so there is nothing to deal.
    if (row.refreshtype() == 0) throw Refusal{BadRequest};
    Json* store = Dealt(player, row.storetype());
    if (!store) {
        player["fixedTimeStoreInfo"].push_back(NewStore(world, row.storetype()));
        store = &player["fixedTimeStoreInfo"].back();
    } else if (IsDue(world, *store)) {
        Renew(world, *store);
    } else {
        // The price comes from the count before this refresh, so the count is raised afterwards.
        // Unlike Renew, a paid refresh keeps nextRefreshTime and the count, so paying doesn't put
        // off the free one.
        out.Take(player, {RefreshPrice(row, *store)});
        AddTo((*store)["refreshedCount"], 1);
        (*store)["goodInfo"] = DealGoods(world, row.storetype());
    }
    out.Push(NetCall::UPDATE_FIXTIME_STORE, *store);
}

void Sell(Json& player, Item reward, Item cost, std::int64_t count, Reply& out) {
    out.Take(player, {{cost.type, cost.num * count}});
    out.Give(player, {{reward.type, reward.num * count}});
}

// Sells a good that the store has offered. Returns how many of it the player has bought by now.
std::int64_t SellDealtGood(Json& player, int storeType, std::int64_t goodId, std::int64_t count, Reply& out) {
    Json* store = Dealt(player, storeType);
    if (!store) throw Refusal{BadRequest};
    for (Json& good : (*store)["goodInfo"]) {
        if (good["goodId"] != goodId) continue;
        const std::int64_t bought = good["hasBoughtCount"].get<std::int64_t>() + count;
        if (bought > good["allowBuyCount"]) throw Refusal{SoldOut};
        good["hasBoughtCount"] = bought;
        // The price is the one dealt to this player, with its discount, and not the one in the
        // table.
        Sell(player, ItemsIn(good["rewardInfo"])[0], ItemsIn(good["costInfo"])[0], count, out);
        return bought;
    }
    // Also reached when the good belonged to an earlier hand that has been replaced.
    throw Refusal{BadRequest};
}

std::int64_t SellFixedGood(const Session& session, int storeType, std::int64_t goodId, std::int64_t count,
                           Reply& out) {
    Json& player = session.Player();
    // The type must match as well, or a good of a closed store could be bought through an open
    // one.
    const auto row = Row<GameConfigStoreGood>(
        session.world, [&](const auto& good) { return good.id() == goodId && good.type() == storeType; });
    const bool isReached = session.Player()["magicTowerInfo"]["maxStorey"] >= row.limitstorey();
    // Without a guild the level is 0, which is enough for goods that ask for none.
    const int guildLevel = IsInGuild(session) ? GuildLevel(session.world, GuildOf(session)) : 0;
    if (!isReached || row.limitsocietylevel() > guildLevel) throw Refusal{BadRequest};
    Json& entry = EntryOf(player["mallStoreInfo"], {{"goodId", goodId}}, {{"boughtCount", 0}});
    const std::int64_t bought = NumberOf(entry, "boughtCount") + count;
    // A limit of 0 means that the good never sells out.
    if (row.limitbuycount() > 0 && bought > row.limitbuycount()) throw Refusal{SoldOut};
    entry["boughtCount"] = bought;
    Sell(player, {row.rewardtype(), row.rewardnum()}, {row.costtype(), row.costnum()}, count, out);
    return bought;
}

void Buy(Session& session, const Json& in, Reply& out) {
    const StoreRow store = OpenStore(session, Number(in, "storeType", 1, 1000));
    const auto goodId = Number(in, "goodId", 1, 1 << 30);
    // A count of 0 buys one.
    const auto count = std::max<std::int64_t>(Number(in, "count", 0, 99), 1);
    const auto bought = store.refreshtype() == 0
                            ? SellFixedGood(session, store.storetype(), goodId, count, out)
                            : SellDealtGood(session.Player(), store.storetype(), goodId, count, out);
    out.Push(NetCall::UPDATE_GOOD_DATA, {{"storeType", store.storetype()},
                                         {"goodId", goodId},
                                         {"boughtCount", bought},
                                         {"hasBoughtCount", bought}});
}

// The number of the week, from Monday to Sunday on the server's wall clock.
std::int64_t Week(const World& world) {
    constexpr std::int64_t daysFromMonday = 3;  // 1970 began on a Thursday
    // Day 3, a Sunday, gives (3 + 3) / 7 = 0, and day 4, the first Monday, gives (4 + 3) / 7 = 1.
    return ((world.Now() + world.OffsetFromUtc()) / day + daysFromMonday) / 7;
}

}  // namespace

void DealStores(Session& session) {
    Json& player = session.Player();
    // A player without a storeWeek gets the present week as default, so nothing is cleared for
    // him.
    if (player.value("storeWeek", Week(session.world)) != Week(session.world)) {
        player["mallStoreInfo"] = Json::array();
    }
    player["storeWeek"] = Week(session.world);
    for (const auto& row : Rows<GameConfigStore>(session.world).root()) {
        if (row.refreshtype() == 0) continue;
        Json* store = Dealt(player, row.storetype());
        if (!store) {
            player["fixedTimeStoreInfo"].push_back(NewStore(session.world, row.storetype()));
        } else if (IsDue(session.world, *store)) {
            Renew(session.world, *store);
        }
    }
}

void MeetTrader(Session& session, int earliest, Reply& out) {
    constexpr std::int64_t stay = 2 * hour;
    Json* store = Dealt(session.Player(), trader);
    if (!store) return;
    const std::int64_t now = session.world.Now();
    // The trader's goods last until midnight, so a day earlier is the midnight that began their
    // day. With goods still left from yesterday this would be the wrong midnight, so DealStores
    // has to come first.
    const std::int64_t midnight = (*store)["nextRefreshTime"].get<std::int64_t>() - day;
    // The second condition tells whether he has come today. A visit since midnight closes at
    // midnight + 2 hours or later, while one that began at 23:00 yesterday closes at 1:00 and
    // doesn't count.
    if (now < midnight + earliest * hour || (*store)["closeTime"] >= midnight + stay) return;
    (*store)["closeTime"] = now + stay;
    out.Push(NetCall::UPDATE_FIXTIME_STORE, *store);
}

const AtFirst atFirst{{"mallStoreInfo", Json::array()},
                      {"fixedTimeStoreInfo", Json::array()},
                      {"dailyStoreInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::BUY_SHOP_ITEM, "goodId storeType count") = Buy;
    on(NetProtocol::REFRESH_STORE, "storeType") = Refresh;
});

}  // namespace lordward::server
