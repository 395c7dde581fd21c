// The guild's warehouse: officers give its items to members, and for the rest members draw lots.
#include <algorithm>

#include "game_config_item.pb.h"
#include "game_config_society_item.pb.h"
#include "game_config_values.pb.h"
#include "net/codes/guild.h"
#include "server/profile.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// World times are in seconds, so this turns minutes into them and back.
constexpr std::int64_t minuteLength = 60;

// Gives an iterator to the first entry of that type, or end(), which callers must test before they
// read it. It serves both the stock and the lots, since entries of both have a "type".
template <class List>
auto FindType(List& list, std::int64_t type) {
    return std::find_if(list.begin(), list.end(), [&](const Json& item) { return item["type"] == type; });
}

// The row with the price and the size of a lot.
SocietyItemEntity LotOf(const World& world, std::int64_t type) {
    // Lot rows are kept per item type and quality, so the item's own row has to be found first.
    // The guild key is matched by its type alone.
    const auto item = Row<GameConfigItem>(world, [&](const auto& row) { return row.id() == type; });
    return Row<GameConfigSocietyItem>(world, [&](const auto& row) {
        return type == GuildKey ? row.type() == GuildKey
                                : row.type() == item.type() && row.quality() == item.quality();
    });
}

// The running lots: {"type", "size", "ends", "drawn": [{"gpId", "name", "num"}]}
Json& Lots(const Session& session) {
    Json& lots = GuildOf(session)["lots"];
    // A guild that never had a lot gets an empty list here, so callers can loop over it or add to
    // it without a test for null.
    if (lots.is_null()) lots = Json::array();
    return lots;
}

// The highest number drawn for a lot; among equal ones the first.
const Json& BestOf(const Json& lot) {
    // The lot must have at least one number, or this reads past an empty list. Draw keeps to that:
    // it adds the player's number right after it has added a new lot.
    const Json& drawn = lot["drawn"];
    return *std::max_element(drawn.begin(), drawn.end(),
                             [](const Json& a, const Json& b) { return a["num"] < b["num"]; });
}

bool HasDrawn(const Session& session, const Json& lot) {
    return FindBy(lot["drawn"], "gpId", session.gpId) != nullptr;
}

// Uses the size stored when the lot was opened, so later changes of the stock don't change what
// the winner pays.
std::vector<Item> PriceOf(const World& world, const Json& lot) {
    return Price(LotOf(world, NumberOf(lot, "type")).costinfo(), NumberOf(lot, "size"));
}

// Compares each entry with the whole bag on its own, so the amounts for one type have to be added
// up before the call. An empty price can be paid by anybody.
bool CanPay(const Json& player, const std::vector<Item>& price) {
    return std::ranges::all_of(price,
                               [&](const Item& cost) { return ItemCount(player, cost.type) >= cost.num; });
}

// A lot as the player's client reads it.
Json Described(const Session& session, const Json& lot) {
    const Json& stock = Warehouse(GuildOf(session));
    const auto held = FindType(stock, NumberOf(lot, "type"));
    // "num" is what the warehouse holds now, not the size of the lot, and is 0 when the type is
    // gone. "myLotNum" stays 0 for a player who hasn't drawn, as drawn numbers start at 1.
    Json described = {{"type", lot["type"]},
                      {"num", held == stock.end() ? Json(0) : (*held)["num"]},
                      {"maxLotName", BestOf(lot)["name"]},
                      {"maxLotNum", BestOf(lot)["num"]},
                      {"myLotNum", 0},
                      {"allocated", 0}};
    for (const Json& each : lot["drawn"]) {
        if (each["gpId"] == session.gpId) described["myLotNum"] = each["num"];
    }
    return described;
}

void ShowWarehouse(const Session& session, Reply& out) {
    out.Push(NetCall::ON_SOCIETY_STORY_LOAD_WAREHOUSE, Warehouse(GuildOf(session)));
    Json lots = Json::array();
    for (const Json& lot : Lots(session)) lots.push_back(Described(session, lot));
    out.Push(NetCall::ON_SOCIETY_WARE_HOUSE_DATA_ROCK_DETAIL, lots);
}

void ShowOthersWarehouse(const Session& session) {
    // Everybody gets a reply of his own, because Described puts the reader's own number into each
    // lot.
    for (const Session& player : OthersIn(session, GuildOf(session))) {
        Reply news;
        ShowWarehouse(player, news);
        Tell(session.world, player.gpId, news);
    }
}

void SendWarehouse(Session& session, const Json&, Reply& out) {
    FightMeanwhile(session);
    // Settling comes before showing, so that lots which have ended are gone from the list and
    // their items from the stock.
    SettleLots(session, out);
    ShowWarehouse(session, out);
}

std::vector<Item> ReadItems(const Json& list) {
    if (!list.is_array() || list.empty()) throw Refusal{BadRequest};
    std::vector<Item> items;
    // Counts are read with a lower bound of 1: a negative one would make TakeFromWarehouse add to
    // the stock.
    for (const Json& item : list)
        AddItem(items, {Number(item, "type", 1, 1 << 30), Number(item, "num", 1, 1 << 30)});
    return items;
}

bool HoldsLot(Json& guild, const Json& lot) {
    const auto held = FindType(Warehouse(guild), NumberOf(lot, "type"));
    return held != Warehouse(guild).end() && (*held)["num"] >= lot["size"];
}

void Allot(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const Json member = MemberOf(guild, Text(in, "targetId"));
    const std::vector<Item> items = ReadItems(in.at("rewardInfo"));
    // The items are taken before the lots are checked, so HoldsLot sees what would be left. With
    // 10 of a type in stock and a running lot of 5, giving away 6 leaves 4 and is refused.
    TakeFromWarehouse(guild, items);
    for (const Json& lot : Lots(session)) {
        if (!HoldsLot(guild, lot)) throw Refusal{DrawnFor};
    }
    // The officer's own share goes straight into his bag and this reply, another real player's
    // goes through Write. For a made-up member the items just leave the stock.
    if (member["gpId"] == session.gpId) {
        out.Give(session.Player(), items);
    } else if (!IsMadeUp(member["gpId"])) {
        Session player = OtherPlayer(session, member["gpId"]);
        Write(player, "share", items);
    }
    for (const Item& item : items) {  // a line of the log has room for one item
        Json line = Actor(session);
        line.update({{"targetGpId", member["gpId"]},
                     {"targetName", member["name"]},
                     {"rewardInfo", RewardList({item})}});
        WriteGuildLog(guild, Allotted, session.world.Now(), line);
    }
    ShowOthersWarehouse(session);
    out.Push(NetCall::ON_SOCIETY_STORY_ALLOT_TO_MENBER, RewardList(items));
}

// Whether lots can be drawn now. The hours are written "08:00-23:00", on the server's wall clock.
bool IsOpen(const World& world) {
    const auto* row = FindRow<GameConfigValues>(
        world, [](const auto& value) { return value.key() == "societyPotLotTime"; });
    // These values mean the whole day and stay in force when the table has no such row.
    int from = 0, fromMinute = 0, to = 24, toMinute = 0;
    if (row) std::sscanf(row->value().c_str(), "%d:%d-%d:%d", &from, &fromMinute, &to, &toMinute);
    // Minutes passed since midnight, worked out from the time left until the next day. Rounding
    // the rest up rounds the passed part down: at 08:00:30 there are 57570 seconds left, which
    // count as 960 minutes, and 1440 - 960 = 480, that is 8 * 60.
    const std::int64_t minute = 24 * 60 - (world.NextDay() - world.Now() + minuteLength - 1) / minuteLength;
    // Both ends belong to the opening hours, so with "08:00-23:00" the whole minute 23:00 still
    // counts.
    return minute >= from * 60 + fromMinute && minute <= to * 60 + toMinute;
}

// A new lot. It ends a while after the first member has drawn for it.
Json NewLot(const Session& session, std::int64_t type, std::int64_t size) {
    constexpr std::int64_t wait = 5 * minuteLength;
    return {{"type", type}, {"size", size}, {"ends", session.world.Now() + wait}, {"drawn", Json::array()}};
}

void DrawForSomebody(const Session& session, Json& lot) {
    // The pick is among all members. If it falls on a real one, nobody draws against the player.
    const Json& rival = session.world.OneOf(GuildOf(session)["members"]);
    if (!IsMadeUp(rival["gpId"])) return;
    // The range ends at 90 while a player's goes to 100, so a number above 90 can't be beaten by a
    // made-up rival.
    lot["drawn"].push_back(
        {{"gpId", rival["gpId"]}, {"name", rival["name"]}, {"num", session.world.Draw(1, 90)}});
}

// The price that the player has to pay if he wins all the lots for which his number is the highest.
std::vector<Item> PriceOfLed(const Session& session) {
    std::vector<Item> price;
    for (const Json& lot : Lots(session)) {
        if (BestOf(lot)["gpId"] == session.gpId) AddItems(price, PriceOf(session.world, lot));
    }
    return price;
}

void Draw(Session& session, const Json& in, Reply& out) {
    // Must come first: it replaces the list of lots and can erase stock entries, which would spoil
    // the references and iterators taken below.
    SettleLots(session, out);
    Json& stock = Warehouse(GuildOf(session));
    const std::int64_t type = Number(in, "type", 1, 1 << 30);
    const auto held = FindType(stock, type);
    if (held == stock.end()) throw Refusal{GoodsGone};
    Json& lots = Lots(session);
    auto lot = FindType(lots, type);
    const bool isNew = lot == lots.end();
    if (!IsOpen(session.world) || (!isNew && HasDrawn(session, *lot))) throw Refusal{BadRequest};
    const SocietyItemEntity row = LotOf(session.world, type);
    // The last lot of a type may be smaller: with a group of 5 and 3 left, it has 3.
    const std::int64_t size = std::min<std::int64_t>(row.groupnum(), NumberOf(*held, "num"));
    std::vector<Item> price = Price(row.costinfo(), size);
    if (!CanPay(session.Player(), price)) throw Refusal{NotEnoughItems};
    // The player may win every lot he leads, so he must be able to pay for those and this one
    // together. The separate check before tells a price that is too high by itself from too many
    // leads.
    AddItems(price, PriceOfLed(session));
    if (!CanPay(session.Player(), price)) throw Refusal{LeadsTooMuch};
    if (isNew) {
        lots.push_back(NewLot(session, type, size));
        // Adding to the list may move its entries, so the old iterator can't be used any more.
        lot = lots.end() - 1;
    }
    (*lot)["drawn"].push_back(
        {{"gpId", session.gpId}, {"name", session.Player()["name"]}, {"num", session.world.Draw(1, 100)}});
    // The rival draws after the player, so with equal numbers BestOf keeps the player in front.
    if (isNew) DrawForSomebody(session, *lot);
    out.Push(NetCall::ON_SOCIETY_WARE_HOUSE_DATA_ROCK_DETAIL_UPDATE, Described(session, *lot));
    ShowOthersWarehouse(session);
}

}  // namespace

Json& Warehouse(Json& guild) {
    Json& items = guild["warehouse"];
    if (items.is_null()) items = Json::array();  // guilds from older saves have none
    return items;
}

// Adds to the entry of a type that is there already. FindType sees just the first entry of a type,
// so a second one would be lost to it.
void AddToWarehouse(Json& guild, const std::vector<Item>& items) {
    for (const Item& item : items) {
        const auto held = FindType(Warehouse(guild), item.type);
        if (held == Warehouse(guild).end()) {
            Warehouse(guild).push_back({{"type", item.type}, {"num", item.num}});
        } else {
            (*held)["num"] = NumberOf(*held, "num") + item.num;
        }
    }
}

void TakeFromWarehouse(Json& guild, const std::vector<Item>& items) {
    Json& stock = Warehouse(guild);
    for (const Item& item : items) {
        const auto held = FindType(stock, item.type);
        if (held == stock.end() || (*held)["num"] < item.num) throw Refusal{NotEnoughItems};
        (*held)["num"] = NumberOf(*held, "num") - item.num;
        // Empty entries are removed, so a type found in the stock can be taken as available; Draw
        // relies on this for the size of a lot.
        if ((*held)["num"] == 0) stock.erase(held);
    }
}

// Gives a lot to its winner, who pays for it. If a real player can't pay, he doesn't get it; made-up ones
// always can.
static void GiveLot(Session& session, const Json& lot, Reply& out) {
    Json& guild = GuildOf(session);
    const std::int64_t type = NumberOf(lot, "type"), size = NumberOf(lot, "size");
    if (!HoldsLot(guild, lot)) return;  // an older server has given the items away
    const std::string gpId = BestOf(lot)["gpId"];
    if (IsMadeUp(gpId)) return TakeFromWarehouse(guild, {{type, size}});
    Session winner = OtherPlayer(session, gpId);
    const std::vector<Item> price = PriceOf(session.world, lot);
    // The price was checked when he drew, but he may have spent the items since. The goods then
    // stay in the warehouse.
    if (!CanPay(winner.Player(), price)) return Write(winner, "unpaid", {});
    TakeFromWarehouse(guild, {{type, size}});
    Write(winner, "lot", {{type, size}});
    // If the winner sent this request, the payment goes into its reply; otherwise he is told in a
    // reply of his own.
    if (gpId == session.gpId) return out.Take(winner.Player(), price);
    Reply news;
    news.Take(winner.Player(), price);
    Tell(session.world, gpId, news);
}

void SettleLots(Session& session, Reply& out) {
    // Takes the whole list and leaves an empty one, to which the running lots return in their old
    // order. No timer ends a lot here; it waits for the next call after its time.
    const Json lots = std::exchange(Lots(session), Json::array());
    for (const Json& lot : lots) {
        if (lot["ends"] > session.world.Now()) {
            Lots(session).push_back(lot);
        } else {
            GiveLot(session, lot, out);
        }
    }
    // Equal sizes mean that no lot has ended, so there is no news to send.
    if (Lots(session).size() == lots.size()) return;
    ShowWarehouse(session, out);
    ShowOthersWarehouse(session);
}

// The strings name the fields that the handlers read and have to change together with them.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_STORY_LOAD_WAREHOUSE) = SendWarehouse;
    on(NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER, "targetId:text rewardInfo:list") = Allot;
    on(NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL, "type") = Draw;
});

}  // namespace lordward::server
