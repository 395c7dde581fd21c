/*
 * Offers gift packs in tabs, some for diamonds and some for money. Load lists the offers. Buy
 * handles those for diamonds, while those for money go through privilegeSale, whose check and
 * deliver are called by payments.cpp for an order. Both ways count purchases in privilegeBought,
 * which EndPrivilegeDay clears for the daily gifts. A gift with a minLevel keeps its own end in
 * privilegeEnds and can't be had again once its limit is reached.
 */
#include <algorithm>

#include "net/codes/shop.h"
#include "server/requests/shop/payments.h"
#include "server/requests/shop/shop.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

enum TabType { List = 1, Single = 2 };
constexpr int forLevel = 3;
// Has to differ from DiamondPack, or Credit would add the good's worth in diamonds to the gift's
// rewards.
constexpr int privilegeGift = 300;

// A gift has either a price in diamonds and no product, or 0 diamonds and a product that one of
// the Goods repeats.
struct Gift {
    const char* id;
    int tab;
    Words name, desc;
    int quality;
    int icon;             // an item's number
    int diamonds;         // 0: sold for money
    const char* product;  // its name in the store, if it is sold for money
    int limit;
    std::vector<Item> rewards;
    int hero = 0;
    int minLevel = 0;
    int percent = 100;  // of the full price
};

struct Tab {
    int id;
    TabType type;
    Words name;
};

const Tab allTabs[] = {{1, List, {"Today's packs", "每日礼包"}},
                       {2, Single, {"Lysa's pack", "英雄礼包"}},
                       {3, Single, {"Level 10 pack", "十级礼包"}}};

const Gift allGifts[] = {
    {"day_gold",
     1,
     {"Gold pack", "金币礼包"},
     {"For whoever paid the smith.", "铁匠的账单不用愁。"},
     2,
     10001,
     30,
     "",
     3,
     {{10001, 50000}}},
    {"day_stamina",
     1,
     {"Stamina pack", "体力礼包"},
     {"Sandwiches, mostly.", "主要是三明治。"},
     3,
     10010,
     50,
     "",
     3,
     {{10010, 240}}},
    {"day_scrolls",
     1,
     {"Scroll pack", "卷轴礼包"},
     {"The altar likes to be read to.", "祭坛喜欢听故事。"},
     4,
     10012,
     0,
     "gift_scrolls",
     1,
     {{10012, 5}, {10000, 60}}},
    {"day_royal",
     1,
     {"Royal pack", "皇家礼包"},
     {"Crown not included.", "不含王冠。"},
     5,
     60002,
     0,
     "gift_royal",
     1,
     {{60002, 3}, {10000, 300}, {10001, 100000}}},
    {"hero_pack",
     2,
     {"Everything a hero needs", "英雄所需的一切"},
     {"Boots, courage and a warm meal.", "靴子、勇气和一顿热饭。"},
     5,
     10012,
     0,
     "gift_hero",
     1,
     {{7003, 30}, {10012, 10}, {11003, 10}, {10000, 600}},
     70003,
     0,
     20},
    {"level_10",
     3,
     {"Lv. 10 pack", "十级庆典"},
     {"Only for a day after you got here.", "升级后仅限一天。"},
     4,
     10010,
     0,
     "gift_level",
     1,
     {{10010, 240}, {10001, 80000}, {10000, 120}},
     70002,
     10,
     50},
};

// Names are taken from allGifts by place, so a new gift put in among the first six can shift them.
// The products must equal those of the same gifts, as OrderedGift compares them.
const std::vector<PaidGood>& Goods() {
    static const std::vector<PaidGood> goods = {
        {301, privilegeGift, allGifts[2].name, 0.99, 60, "null", "gift_scrolls"},
        {302, privilegeGift, allGifts[3].name, 4.99, 300, "null", "gift_royal"},
        {303, privilegeGift, allGifts[4].name, 9.99, 600, "null", "gift_hero"},
        {304, privilegeGift, allGifts[5].name, 1.99, 120, "null", "gift_level"},
    };
    return goods;
}

const Gift& GiftOf(const std::string& id) {
    const auto gift = std::ranges::find_if(allGifts, [&](const Gift& each) { return id == each.id; });
    if (gift == std::end(allGifts)) throw Refusal{BadRequest};
    return *gift;
}

// When a gift's offer ends. A gift for a level is offered for a day once the player has reached it, all
// others until midnight.
std::int64_t EndOf(Session& session, const Gift& gift) {
    if (gift.minLevel == 0) return session.world.NextDay();
    // The entry stays null until the level is reached. The day then starts at the first call that
    // finds the level reached, and later calls return the same stored end.
    Json& end = session.Player()["privilegeEnds"][gift.id];
    if (end.is_null() && PlayerLevel(session) >= gift.minLevel) end = session.world.Now() + day;
    // 0 stands for a level not yet reached: Load leaves such a gift out, and CheckGift refuses it
    // because now is later.
    return end.is_null() ? 0 : end.get<std::int64_t>();
}

int Bought(const Json& player, const Gift& gift) { return player.at("privilegeBought").value(gift.id, 0); }

Json Describe(Session& session, const Gift& gift) {
    const std::int64_t end = EndOf(session, gift), begin = end - day;
    const int bought = Bought(session.Player(), gift);
    // A gift for a level can't be bought again. All others are back on the next day.
    const bool isOver = gift.minLevel > 0 && bought >= gift.limit;
    // A level's gift that is used up gets an end equal to its beginning, so that no time is left
    // for it.
    return {{"id", gift.id},
            {"tabId", gift.tab},
            {"resetType", gift.minLevel > 0 ? 0 : 2},
            {"timeRule", gift.minLevel > 0 ? forLevel : 0},
            {"buyWay", gift.diamonds > 0 ? 0 : 1},
            {"money", gift.diamonds},
            {"giftQuality", gift.quality},
            {"beginTime", begin},
            {"endTime", isOver ? begin : end},
            {"minLevel", gift.minLevel},
            {"heroId", gift.hero},
            {"giftName", gift.name.In(session.language)},
            {"price", gift.product},
            {"discount", std::to_string(gift.percent)},
            {"icon", std::to_string(gift.icon)},
            {"desc", gift.desc.In(session.language)},
            {"buyCount", gift.limit},
            {"boughtCount", bought},
            {"eventId", "privilege"},
            {"rewardInfo", RewardList(gift.rewards)}};
}

void Load(Session& session, const Json&, Reply& out) {
    Json tabs = Json::array(), gifts = Json::object();
    for (const Tab& tab : allTabs) {
        tabs.push_back({{"id", tab.id}, {"tabName", tab.name.In(session.language)}, {"type", tab.type}});
    }
    for (const Gift& gift : allGifts) {
        // A level's gift isn't shown before the player has reached the level.
        if (gift.minLevel > 0 && EndOf(session, gift) == 0) continue;
        // Gifts are grouped under their tab's number as text. A tab without a gift to show has no
        // entry: before level 10 there is none for 3.
        gifts[std::to_string(gift.tab)]["giftList"].push_back(Describe(session, gift));
    }
    out.Push(NetCall::ON_LOAD_PRIVILEGE_GIFT_INFO, {{"tabInfo", tabs}, {"giftInfo", gifts}});
}

void CheckGift(Session& session, const Gift& gift, std::int64_t count) {
    // With a limit of 3 and 2 bought, a count of 1 passes and a count of 2 is refused.
    if (Bought(session.Player(), gift) + count > gift.limit) throw Refusal{SoldOut};
    if (session.world.Now() > EndOf(session, gift)) throw Refusal{BadRequest};
}

void CountGift(Session& session, const Gift& gift, std::int64_t count, Reply& out) {
    // Stored before Describe, so that the client hears the new count. A count of 0 leaves the
    // number as it is but still sends the offer.
    session.Player()["privilegeBought"][gift.id] = Bought(session.Player(), gift) + count;
    out.Push(NetCall::ON_UPDATE_PRIVILEGE_GIFT_INFO, Describe(session, gift));
}

void Buy(Session& session, const Json& in, Reply& out) {
    const Gift& gift = GiftOf(Text(in, "giftId"));
    const auto count = in.contains("count") ? Number(in, "count", 1, 99) : 1;
    if (gift.diamonds == 0) throw Refusal{BadRequest};
    CheckGift(session, gift, count);
    out.Take(session.Player(), {{Diamonds, gift.diamonds * count}});
    std::vector<Item> rewards = gift.rewards;
    // The gift's rewards are for one pack, so a copy is multiplied: two of day_stamina cost 100
    // diamonds and give 480 of item 10010.
    for (Item& reward : rewards) reward.num *= count;
    out.Give(session.Player(), rewards);
    CountGift(session, gift, count, out);
}

const Gift& OrderedGift(const PaidGood& good, const Json& order) {
    const Gift& gift = GiftOf(order.value("giftId", ""));
    // The good sets the price and the order names the gift, so the two must belong together: good
    // 301 with the giftId day_royal is refused.
    if (gift.product != good.product) throw Refusal{BadRequest};
    return gift;
}

void CheckOrder(Session& session, const PaidGood& good, const Json& order) {
    CheckGift(session, OrderedGift(good, order), 1);
}

std::vector<Item> Deliver(Session& owner, const PaidGood& good, const Json& order, Reply& news) {
    const Gift& gift = OrderedGift(good, order);
    // The offer isn't checked again, as the gift is already paid. A daily gift paid after its day
    // isn't counted, or it would use up the limit of a new day.
    CountGift(owner, gift, gift.minLevel > 0 || IsOfToday(order) ? 1 : 0, news);
    return gift.rewards;
}

}  // namespace

// The extern in payments.h lets payments.cpp use this; a const is otherwise local to its file.
const Sale privilegeSale = {&Goods, &CheckOrder, &Deliver};

void EndPrivilegeDay(Json& player) {
    for (const Gift& gift : allGifts) {
        // Gifts for a level keep their count, so they stay used up.
        if (gift.minLevel == 0) player["privilegeBought"].erase(gift.id);
    }
}

const AtFirst atFirst{{"privilegeBought", Json::object()}, {"privilegeEnds", Json::object()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LOAD_PRIVILEGE_GIFT_INFO) = Load;
    on(NetProtocol::ON_BUY_PRIVILEGE_GIFT, "giftId:text count?") = Buy;
    // The client checks a gift before it orders it; the order checks it again.
    on(NetProtocol::ON_YUGOU_PRIVILEGE_GIFT, "giftId:text") = [](Session& session, const Json& in, Reply&) {
        CheckGift(session, GiftOf(Text(in, "giftId")), 1);
    };
});

}  // namespace lordward::server
