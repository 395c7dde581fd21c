/*
 * Sells goods for money: the diamond packs, cards and other goods listed here and those of the
 * features in sales. Order notes an unpaid order after the sale's check. Settle finds it again by
 * its number, marks it as paid and passes it to Credit, which delivers the good, counts the
 * recharge and leaves a message in paidOrders until RefreshPlayer empties it. What a player has
 * recharged opens the gifts of two events, which TakePayGift hands out, and the two cards give a
 * gift a day. EndPaymentDay makes those daily gifts available again.
 */
#include "server/requests/shop/payments.h"

#include <algorithm>
#include <array>
#include <utility>

#include "game_config_daily_task.pb.h"
#include "game_config_pay_event.pb.h"
#include "net/codes/activities.h"
#include "net/codes/login.h"
#include "net/codes/player.h"
#include "net/codes/shop.h"
#include "server/profile.h"
#include "server/requests/activities/activities.h"
#include "server/requests/shop/shop.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

enum PaymentStatus { BoughtBefore = 1303, CardTaken = 2000 };

// The name in the store comes from the diamonds, not from the id: the second pack is sold as
// diamonds_300. Credit keeps that name in boughtIapInfo, so a pack with a changed number of
// diamonds counts as a first purchase again.
PaidGood Pack(int id, int diamonds, double price, const char* icon) {
    return {
        id, DiamondPack, {"Diamonds", "钻石"}, price, diamonds, icon, "diamonds_" + std::to_string(diamonds)};
}

// A card's daily gifts are the rewards of its daily task.
const std::vector<PaidGood> ownGoods = {
    Pack(1, 60, 0.99, "diamonds_1"),
    Pack(2, 300, 4.99, "diamonds_2"),
    Pack(3, 980, 14.99, "diamonds_3"),
    Pack(4, 1980, 29.99, "diamonds_4"),
    Pack(5, 3280, 49.99, "diamonds_5"),
    Pack(6, 6680, 99.99, "diamonds_6"),
    {20,
     MonthCard,
     {"Monthly card", "月卡"},
     4.99,
     300,
     "card_month",
     "month_card",
     {},
     {{Diamonds, 120}, {10012, 1}}},
    {21,
     LifeCard,
     {"Life card", "终身卡"},
     9.99,
     600,
     "card_life",
     "life_card",
     {},
     {{Diamonds, 80}, {10010, 30}}},
    {30, GrowthFund, {"Growth fund", "成长基金"}, 9.99, 600, "card_month", "growth_fund"},
    {40, FilmPrivilege, {"No films", "免看视频"}, 6.99, 400, "video", "no_films"},
};

const std::vector<PaidGood>& OwnGoods() { return ownGoods; }

// Whether the player has a good that is sold only once: he would pay for a second one in vain.
bool IsOwned(const Json& player, int type) {
    if (type == LifeCard) return player.at("lifeLongCardInfo").value("bought", false);
    if (type == GrowthFund) return player.at("growthFund") == 1;
    return type == FilmPrivilege && player.value("skipAdsPrivilege", 0) > 0;
}

void CheckOwnGood(Session& session, const PaidGood& good, const Json&) {
    if (IsOwned(session.Player(), good.type)) throw Refusal{BoughtBefore};
}

// Adds thirty whole days to the month card, counted from the beginning of this day.
void ExtendMonthCard(Json& player, const World& world) {
    Json& card = player["monthCardInfo"];
    // Buying early adds to the time left: a card with 10 days to go from this day's beginning then
    // has 40. Without a card, or with one that has run out, today is the first of the thirty days.
    const std::int64_t end = std::max(card.value("end", std::int64_t{0}), world.NextDay() - day) + 30 * day;
    // todayFinish is kept, or a renewed card would give its gift a second time today.
    card = {{"end", end}, {"todayFinish", card.value("todayFinish", 0)}};
}

std::vector<Item> DeliverOwnGood(Session& owner, const PaidGood& good, const Json&, Reply&) {
    Json& player = owner.Player();
    // Two orders can both pass CheckOwnGood while neither is paid. The second payment then brings
    // the good's worth instead, such as 600 diamonds for a life card.
    if (IsOwned(player, good.type)) return {{Diamonds, good.worth}};  // paid on two devices at once
    if (good.type == MonthCard) ExtendMonthCard(player, owner.world);
    if (good.type == LifeCard) player["lifeLongCardInfo"] = {{"bought", true}, {"received", false}};
    if (good.type == GrowthFund) player["growthFund"] = 1;
    if (good.type == FilmPrivilege) player["skipAdsPrivilege"] = 1;
    return {};
}

const Sale ownSale = {&OwnGoods, &CheckOwnGood, &DeliverOwnGood};
// FindGood takes the first match in this order, so an id must be unique among all sales.
const std::array sales = {&ownSale, &privilegeSale, &promotionSale, &warTokenSale};

std::pair<const PaidGood*, const Sale*> FindGood(std::int64_t id) {
    for (const Sale* sale : sales) {
        const auto& goods = sale->goods();
        const auto good = std::ranges::find(goods, id, &PaidGood::id);
        if (good != goods.end()) return {&*good, sale};
    }
    throw Refusal{BadRequest};
}

Json Describe(const PaidGood& good, const std::string& language) {
    return {{"id", good.id},
            {"name", good.name.In(language)},
            {"price", good.price},
            {"money", good.worth},
            {"vipScore", good.worth},
            {"type", good.type},
            {"icon", good.icon},
            {"iapId", good.product},
            {"rewardInfo", RewardList(good.rewards)},
            {"giftInfo", RewardList(good.gifts)},
            {"firstPayDouble", good.type == DiamondPack ? 1 : 0},
            {"continueDays", good.type == MonthCard ? 30 : 0}};
}

void ListGoods(Session& session, const Json&, Reply& out) {
    Json goods = Json::array();
    for (const Sale* sale : sales) {
        for (const PaidGood& good : sale->goods()) goods.push_back(Describe(good, session.language));
    }
    out["goods"] = goods;
}

void Order(Session& session, const Json& in, Reply& out) {
    const auto [good, sale] = FindGood(Number(in, "goodId", 1, 1 << 30));
    sale->check(session, *good, in);
    Json& orders = session.Player()["orders"];
    // Settle reads the owner from the text before the first dash, so a gpId may not hold one. The
    // number is one more than the orders so far, which keeps it unique as long as none is removed:
    // after two orders comes the gpId with -3.
    const std::string orderNo = session.gpId + "-" + std::to_string(orders.size() + 1);
    // This entry is what deliver gets once the order is paid, so the giftId has to be kept for the
    // sale that needs it.
    orders[orderNo] = {{"goodId", good->id}, {"giftId", in.value("giftId", "")}, {"isPaid", false}};
    out["orderNo"] = orderNo;
    if (in.value("payType", "") == "qqgame")
        out["payUrl"] = "https://hall.example/" + orderNo + "/" + good->product;
}

// Whether the player gets twice the diamonds: for the first pack of each kind.
bool IsDoubled(const Json& player, const PaidGood& good) {
    const Json& bought = player.at("boughtIapInfo");
    return good.type == DiamondPack && std::ranges::find(bought, Json(good.product)) == bought.end();
}

// Shifts the time before dividing, so that days change at local midnight: with an offset of 8
// hours, 17:00 UTC belongs to the next day.
std::int64_t DayOf(const World& world, std::int64_t time) { return (time + world.OffsetFromUtc()) / day; }

// Opens the next gift of a recharge event: the first one when the player has recharged its sum, and another
// one on a day after he has claimed the last.
void OpenPayGifts(const World& world, Json& player, int event, const char* key) {
    Json& reached = player[key];
    std::size_t number = 0;
    for (const auto& row : Rows<GameConfigPayEvent>(world).root()) {
        // The number counts the event's own rows, as the check of the type comes first. With two
        // gifts in reached, the first two rows are skipped, so gifts are matched by place, not by
        // id.
        if (row.type() != event || number++ < reached.size()) continue;
        // Once a gift has been added, its status of 0 makes this false for the next row, so one
        // call opens at most one gift, however much was recharged.
        const bool isNext =
            reached.empty() || (reached.back()["status"] != 0 &&
                                DayOf(world, reached.back()["time"]) < DayOf(world, world.Now()));
        if (!isNext || player["moneyTotal"] < row.target()) return;
        reached.push_back({{"id", row.id()}, {"time", world.Now()}, {"status", 0}});
    }
}

// The place in this array is the event's type in the table and in TakePayGift's request.
constexpr std::array eventKeys = {"luxuryGiftInfo", "superGiftInfo"};

void OpenPayGifts(const World& world, Json& player) {
    for (int event : {0, 1}) OpenPayGifts(world, player, event, eventKeys[event]);
}

// The player's data that a payment can change.
Json PaidState(const Json& player) {
    Json state;
    for (const char* key : {"bagInfo", "vipScore", "moneyTotal", "boughtIapInfo", "monthCardInfo",
                            "lifeLongCardInfo", "luxuryGiftInfo", "superGiftInfo", "skipAdsPrivilege"}) {
        state[key] = player.at(key);
    }
    return state;
}

void Credit(const std::string& orderNo, Session& owner, const Json& order) {
    constexpr int payment = 11;  // the message's type
    World& world = owner.world;
    Json& player = owner.Player();
    const auto [good, sale] = FindGood(order["goodId"]);
    Reply news;
    // Has to come before the product is added to boughtIapInfo, or no pack would ever be doubled.
    const bool isDoubled = IsDoubled(player, *good);
    std::vector<Item> items = sale->deliver(owner, *good, order, news);
    // Taken before a pack's diamonds are added, so the message lists just what the sale delivered;
    // fpd tells of the doubling.
    const Json shown = RewardList(items);
    if (good->type == DiamondPack) items.push_back({Diamonds, good->worth * (isDoubled ? 2 : 1)});
    if (!items.empty()) news.Give(player, items, false);
    player["boughtIapInfo"].push_back(good->product);
    AddTo(player["vipScore"], good->worth);
    AddTo(player["moneyTotal"], good->worth);
    // Compares moneyTotal with the targets, so the new sum must already be in it. PaidState below
    // then includes a gift that was opened.
    OpenPayGifts(world, player);
    CountRecharge(owner, good->worth, news);
    news.Push(NetCall::ON_PLAYER_ADD, PaidState(player));
    player["paidOrders"].push_back({{"type", payment},
                                    {"orderNo", orderNo},
                                    {"goodId", good->id},
                                    {"fpd", isDoubled ? 1 : 0},
                                    {"time", world.Now()},
                                    {"rewardInfo", shown}});
    news.Push(NetCall::ON_SYNC_MESSAGE, player["paidOrders"]);
    Tell(world, owner.gpId, news);
}

// Handles a receipt of the store. The same one may come several times, also from another player's device.
void Settle(Session& session, const Json& in, Reply&) {
    const std::string orderNo = Text(in, "orderNo");
    // A number such as abc-3 leads to the player abc, whoever's session brings the receipt.
    Session owner{session.world, orderNo.substr(0, orderNo.find('-')), session.language};
    Json& orders = owner.Player()["orders"];
    // The number is looked up with contains first, because [] would add an empty order for an
    // unknown one.
    if (!orders.contains(orderNo) || Text(in, "storeOrderNo", 128).empty()) throw Refusal{BadRequest};
    Json& order = orders[orderNo];
    if (Text(in, "productId", 128) != FindGood(order["goodId"]).first->product) throw Refusal{BadRequest};
    if (order["isPaid"]) return;
    // Set before Credit, so that the same receipt ends at the check above when it comes again.
    // Credit gets a copy of the order, which stays as it is while the player's data change.
    order["isPaid"] = true;
    Credit(orderNo, owner, Json(order));
}

// The client asks for this when it has heard of the payments, so they needn't be told again.
void RefreshPlayer(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    player["paidOrders"] = Json::array();
    out.Push(NetCall::ON_PLAYER_ADD, PaidState(player));
}

void TakePayGift(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto event = Number(in, "type", 0, 1);
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto row = Row<GameConfigPayEvent>(
        session.world, [&](const auto& all) { return all.type() == event && all.id() == id; });
    // Works on a copy, which Change stores at the end. A gift that OpenPayGifts hasn't added isn't
    // found and is refused.
    Json gifts = player[eventKeys[event]];
    Json* gift = FindBy(gifts, "id", id);
    if (!gift) throw Refusal{BadRequest};
    // Past this check the gift's time becomes that of the claim, and OpenPayGifts waits for a
    // later day than that before it opens the next one.
    if ((*gift)["status"] != 0) throw Refusal{AlreadyReceived};
    (*gift)["status"] = 1;
    (*gift)["time"] = session.world.Now();
    out.Give(player, Price(row.rewardinfo()));
    out.Change(player, {{eventKeys[event], gifts}});
}

// Gives a card's daily gift, which is the reward of its daily task.
void TakeCardReward(Session& session, int task, Reply& out) {
    Json& player = session.Player();
    const auto row =
        Row<GameConfigDailyTask>(session.world, [&](const auto& all) { return all.taskid() == task; });
    const int score = player["dailyTaskScore"].get<int>() + row.activescore();
    out.Change(player, {{"dailyTaskScore", score}});
    out.Give(player, Price(row.rewardinfo()));
}

void TakeMonthCardReward(Session& session, const Json&, Reply& out) {
    Json card = session.Player()["monthCardInfo"];
    if (session.world.Now() >= card.value("end", std::int64_t{0})) throw Refusal{BadRequest};
    if (card["todayFinish"] == 1) throw Refusal{CardTaken};
    card["todayFinish"] = 1;
    out.Change(session.Player(), {{"monthCardInfo", card}});
    TakeCardReward(session, 3, out);
}

void TakeLifeCardReward(Session& session, const Json&, Reply& out) {
    Json card = session.Player()["lifeLongCardInfo"];
    if (!card.value("bought", false)) throw Refusal{BadRequest};
    if (card["received"]) throw Refusal{CardTaken};
    card["received"] = true;
    out.Change(session.Player(), {{"lifeLongCardInfo", card}});
    TakeCardReward(session, 15, out);
}

}  // namespace

Json EndPaymentDay(Session& session) {
    Json& player = session.Player();
    // A player who never had a month card keeps an empty object, without an end.
    if (player["monthCardInfo"].contains("end")) player["monthCardInfo"]["todayFinish"] = 0;
    player["lifeLongCardInfo"]["received"] = false;
    EndPrivilegeDay(player);
    // Settle passes on the order with this mark, so deliver can tell that a payment has come after
    // the day of the order.
    for (Json& order : player["orders"]) order["isOfYesterday"] = true;
    // A new day can open the gift after one that was claimed yesterday, even without another
    // payment.
    OpenPayGifts(session.world, player);
    Json changes;
    for (const char* key : {"monthCardInfo", "lifeLongCardInfo", "luxuryGiftInfo", "superGiftInfo"}) {
        changes[key] = player[key];
    }
    return changes;
}

// Sends the same messages each time until RefreshPlayer has emptied the list.
void RemindOfPayments(const Json& player, Reply& out) {
    if (!player.at("paidOrders").empty()) out.Push(NetCall::ON_SYNC_MESSAGE, player.at("paidOrders"));
}

const AtFirst atFirst{{"moneyTotal", 0},
                      {"boughtIapInfo", Json::array()},
                      {"orders", Json::object()},
                      {"paidOrders", Json::array()},
                      {"luxuryGiftInfo", Json::array()},
                      {"superGiftInfo", Json::array()},
                      {"monthCardInfo", Json::object()},
                      {"lifeLongCardInfo", {{"bought", false}, {"received", false}}},
                      {"skipAdsPrivilege", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_GET_GOODS, "*") = ListGoods;
    on(NetProtocol::ON_GET_ORDER_NO, "*") = Order;
    on(NetProtocol::ON_PAY_GOOGLE_PLAY, "*") = Settle;
    on(NetProtocol::ON_GET_PLAYERINFOBYGPID) = RefreshPlayer;
    on(NetProtocol::ON_GET_PAY_REWARD, "type id") = TakePayGift;
    on(NetProtocol::ON_GET_MONTH_CARD_REWARD) = TakeMonthCardReward;
    on(NetProtocol::ON_GET_LIFE_CARD_REWARD) = TakeLifeCardReward;
});

}  // namespace lordward::server
