// What the guild owns together: leaders give it to members, and for the rest they draw lots.
#include <algorithm>

#include "game_config_item.pb.h"
#include "game_config_society_item.pb.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int keyItem = 10045;
constexpr std::int64_t minuteLength = 60;

std::int64_t NumberOf(const Json& object, const char* key) { return object.at(key).get<std::int64_t>(); }

template <class List>
auto FindType(List& list, std::int64_t type) {
    return std::find_if(list.begin(), list.end(), [&](const Json& item) { return item["type"] == type; });
}

// The price and size of a lot.
SocietyItemEntity LotOf(const World& world, std::int64_t type) {
    const auto item = Row<GameConfigItem>(world, [&](const auto& row) { return row.id() == type; });
    return Row<GameConfigSocietyItem>(world, [&](const auto& row) {
        return type == keyItem ? row.type() == keyItem
                               : row.type() == item.type() && row.quality() == item.quality();
    });
}

Json& Lots(const Session& session) {
    Json& lots = GuildOf(session)["lots"];
    if (lots.is_null()) lots = Json::array();
    return lots;
}

void SendWarehouse(Session& session, const Json&, Reply& out) {
    FightMeanwhile(session);
    SettleLots(session, out);
    out.Push(NetCall::ON_SOCIETY_STORY_LOAD_WAREHOUSE, Warehouse(GuildOf(session)));
    Json lots = Lots(session);
    for (Json& lot : lots) {
        const auto held = FindType(Warehouse(GuildOf(session)), NumberOf(lot, "type"));
        lot["num"] = held == Warehouse(GuildOf(session)).end() ? Json(0) : (*held)["num"];
    }
    out.Push(NetCall::ON_SOCIETY_WARE_HOUSE_DATA_ROCK_DETAIL, lots);
}

std::vector<Item> ReadItems(const Json& list) {
    if (!list.is_array() || list.empty()) throw Refusal{BadRequest};
    std::vector<Item> items;
    for (const Json& item : list)
        AddItem(items, {Number(item, "type", 1, 1 << 30), Number(item, "num", 1, 1 << 30)});
    return items;
}

void Allot(Session& session, const Json& in, Reply& out) {
    Json& guild = GuildOfOfficer(session);
    const Json member = MemberOf(guild, Text(in, "targetId"));
    const std::vector<Item> items = ReadItems(in.at("rewardInfo"));
    TakeFromWarehouse(guild, items);
    if (member["gpId"] == session.gpId) out.Give(session.Player(), items);
    for (const Item& item : items) {  // a line of the records has room for one
        Json line = Actor(session);
        line.update({{"targetGpId", member["gpId"]},
                     {"targetName", member["name"]},
                     {"rewardInfo", RewardList({item})}});
        WriteGuildLog(guild, Allotted, session.world.Now(), line);
    }
    out.Push(NetCall::ON_SOCIETY_STORY_ALLOT_TO_MENBER, RewardList(items));
}

// "08:00-23:00" on the server's wall clock.
bool IsOpen(const World& world) {
    const auto* row = FindRow<GameConfigValues>(
        world, [](const auto& value) { return value.key() == "societyPotLotTime"; });
    int from = 0, fromMinute = 0, to = 24, toMinute = 0;
    if (row) std::sscanf(row->value().c_str(), "%d:%d-%d:%d", &from, &fromMinute, &to, &toMinute);
    const std::int64_t minute = 24 * 60 - (world.NextDay() - world.Now() + minuteLength - 1) / minuteLength;
    return minute >= from * 60 + fromMinute && minute <= to * 60 + toMinute;
}

// Somebody else has drawn before, and the lot falls a while after the player has.
void Draw(Session& session, const Json& in, Reply& out) {
    constexpr std::int64_t wait = 5 * minuteLength;
    World& world = session.world;
    Json& guild = GuildOf(session);
    const std::int64_t type = Number(in, "type", 1, 1 << 30);
    const auto held = FindType(Warehouse(guild), type);
    if (held == Warehouse(guild).end()) throw Refusal{NotEnoughItems};
    if (!IsOpen(world) || FindType(Lots(session), type) != Lots(session).end()) throw Refusal{BadRequest};
    const SocietyItemEntity row = LotOf(world, type);
    const std::int64_t size = std::min<std::int64_t>(row.groupnum(), NumberOf(*held, "num"));
    for (const Item& cost : Price(row.costinfo(), size)) {
        if (ItemCount(session.Player(), cost.type) < cost.num) throw Refusal{NotEnoughItems};
    }
    const Json& members = guild["members"];
    const Json& rival = members[static_cast<std::size_t>(world.Draw(0, std::int64_t(members.size()) - 1))];
    const std::int64_t mine = world.Draw(1, 100), other = world.Draw(1, 90);
    const bool isBest = mine >= other || rival["gpId"] == session.gpId;
    Lots(session).push_back({{"type", type},
                             {"num", held->at("num")},
                             {"maxLotName", isBest ? session.Player()["name"] : rival["name"]},
                             {"maxLotNum", std::max(mine, isBest ? mine : other)},
                             {"myLotNum", mine},
                             {"allocated", 0},
                             {"isMine", isBest},
                             {"size", size},
                             {"ends", world.Now() + wait}});
    out.Push(NetCall::ON_SOCIETY_WARE_HOUSE_DATA_ROCK_DETAIL_UPDATE, Lots(session).back());
}

}  // namespace

Json& Warehouse(Json& guild) {
    Json& items = guild["warehouse"];
    if (items.is_null()) items = Json::array();  // in a guild that was saved before it had one
    return items;
}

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
        if ((*held)["num"] == 0) stock.erase(held);
    }
}

void SettleLots(Session& session, Reply& out) {
    Json& guild = GuildOf(session);
    Json& player = session.Player();
    Json left = Json::array();
    for (const Json& lot : Lots(session)) {
        if (lot["ends"] > session.world.Now()) {
            left.push_back(lot);
            continue;
        }
        const std::int64_t type = NumberOf(lot, "type"), size = NumberOf(lot, "size");
        const auto held = FindType(Warehouse(guild), type);
        if (held == Warehouse(guild).end() || (*held)["num"] < size) continue;
        const std::vector<Item> price = Price(LotOf(session.world, type).costinfo(), size);
        const bool canPay = std::all_of(price.begin(), price.end(), [&](const Item& cost) {
            return ItemCount(player, cost.type) >= cost.num;
        });
        if (lot["isMine"] == true && !canPay) continue;
        TakeFromWarehouse(guild, {{type, size}});
        if (lot["isMine"] != true) continue;
        out.Take(player, price);
        Write(session, "lot", {{type, size}});
    }
    Lots(session) = left;
}

const Requests requests([](RequestTable& on) {
    on[NetProtocol::ON_SOCIETY_STORY_LOAD_WAREHOUSE] = SendWarehouse;
    on[NetProtocol::ON_SOCIETY_STORY_ALLOT_TO_MENBER] = Allot;
    on[NetProtocol::ON_SOCIETY_WARE_HOUSE_ROCK_DETAIL] = Draw;
});

}  // namespace lordward::server
