/*
 * Holds what the request handlers share: finding the player, changing his data, and reading
 * numbers and texts from a request. Reply changes the player and notes the same change in
 * notifyList, so the client's copy keeps up with the server's. Items pass through Give and Take
 * into bagInfo, except equipment, which becomes single pieces in equipInfo. Points that grow with
 * time are worked out only when somebody asks for them, from the stored time of the next point.
 */
#include "server/requests/requests.h"

#include <algorithm>
#include <utility>

#include "game_config_function.pb.h"
#include "game_config_player_level.pb.h"
#include "net/codes/items.h"
#include "net/codes/player.h"
#include "server/items/equipment.h"
#include "server/table_rows.h"
#include "tools/encode_tables/traditional.h"

namespace lordward::server {
namespace {

void AddToBag(Json& player, std::int64_t type, std::int64_t num) {
    // Makes an entry with 0 for an item that the player never had. Nothing here stops a negative
    // result, so Take checks the count first.
    Json& item = EntryOf(player["bagInfo"], {{"type", type}}, {{"num", 0}});
    AddTo(item["num"], num);
    // PlayerLevel reads exp and not the bag, so both must change together.
    if (type == Experience) player["exp"] = item["num"];
}

// Whether an item is equipment, by its number in the client's tables; lower numbers are heraldry.
bool IsEquipment(std::int64_t type) { return type >= 30100 && type < 35000; }

// Tickets that lapse at midnight are used first.
void UseTickets(Json& player, const Item& item) {
    // Holds how many of the tickets in the bag lapse. With 4 lapsing, using 3 leaves 1, and using
    // 6 leaves 0, as the other 2 were lasting ones. Items without an entry here don't lapse.
    Json& lapsing = player["dayTickets"];
    const auto left = lapsing.find(std::to_string(item.type));
    if (left != lapsing.end()) *left = std::max<std::int64_t>(left->get<std::int64_t>() - item.num, 0);
}

void AddPieces(Json& player, const Item& item, Reply& out) {
    for (auto left = item.num; left > 0; --left) {
        player["equipInfo"].push_back(NewPiece(static_cast<int>(item.type)));
        out.Push(NetCall::ON_ADD_NEW_EQUIP, player["equipInfo"].back());
    }
}

Json BagChange(int command, const std::vector<Item>& items) {
    return Json::array({{{"cmd", command}, {"data", RewardList(items)}}});
}

}  // namespace

std::string Words::In(const std::string& language) const {
    // Both are made once, at the first call. The problems come first because the table is given
    // them when it loads.
    static Problems problems;
    static const Traditional traditional("assets/traditional.txt", problems);
    return language == "zh" ? zh : language == "tw" ? traditional.From(zh) : en;
}

Json& Session::Player() const {
    Json* player = world.Player(gpId);
    if (!player) throw Refusal{LoginAgain};
    return *player;
}

void Reply::Push(int code, Json data) {
    json["notifyList"].push_back({{"resCmd", code}, {"data", std::move(data)}});
}

// update replaces each named key as a whole and doesn't merge nested objects. A caller who changes
// one entry of a list or object must therefore pass all of it.
void Reply::Change(Json& player, const Json& changes) {
    player.update(changes);
    Push(NetCall::ON_PLAYER_ADD, changes);
}

void Reply::Give(Json& player, const std::vector<Item>& items, bool isShown) {
    for (const Item& item : items) {
        if (IsEquipment(item.type)) {
            AddPieces(player, item, *this);
        } else {
            AddToBag(player, item.type, item.num);
        }
    }
    Push(NetCall::ON_BAG_CHANGE, BagChange(isShown ? NetCall::ON_BAG_ADD_TIP : NetCall::ON_BAG_ADD, items));
}

void Reply::Take(Json& player, const std::vector<Item>& items) {
    for (const Item& item : items) {
        // Checked item by item after the earlier ones are taken, so a type listed twice is counted
        // properly: of 10, two entries of 6 fail at the second, which finds 4.
        if (ItemCount(player, item.type) < item.num) throw Refusal{NotEnoughItems};
        AddToBag(player, item.type, -item.num);
        UseTickets(player, item);
        if (item.type == Diamonds) {
            AddTo(player["diamondsSpent"], item.num);
        }
    }
    Push(NetCall::ON_BAG_CHANGE, BagChange(NetCall::ON_BAG_REDUCE, items));
}

std::int64_t ItemCount(const Json& player, std::int64_t type) {
    const Json* item = FindBy(player.at("bagInfo"), "type", type);
    return item ? NumberOf(*item, "num") : 0;
}

// The pointer leads into the player's list, so it mustn't be used after heroes are added or
// removed. It is null if he doesn't have the hero.
Json* FindHero(Json& player, const Json& heroId) { return FindBy(player.at("heroInfo"), "heroId", heroId); }

const Json* FindHero(const Json& player, const Json& heroId) {
    return FindBy(player.at("heroInfo"), "heroId", heroId);
}

int PlayerLevel(const Json& player, const World& world) {
    const auto exp = player.at("exp").get<std::int64_t>();
    const auto& levels = Rows<GameConfigPlayerLevel>(world);
    int level = 1;
    for (const auto& row : levels.root()) {
        // Takes the highest level whose exp is reached, whatever the order of the rows. If rows
        // for levels 1 to 3 ask for 0, 100 and 250, then 120 gives level 2.
        if (exp >= row.exp()) level = std::max(level, row.level());
    }
    return level;
}

int PlayerLevel(const Session& session) { return PlayerLevel(session.Player(), session.world); }

bool IsOpen(const Session& session, int function) {
    const auto* row =
        FindRow<GameConfigFunction>(session.world, [&](const auto& all) { return all.id() == function; });
    // A function without a row in the table has no level to wait for and is open.
    return !row || PlayerLevel(session) >= row->openlevel();
}

// Returns the points grown since the last call and moves the stored time on, so each point is
// given once and the caller must add or keep them. The first call only sets the time, one step
// ahead.
std::int64_t GrownPoints(Json& player, const Growth& growth, std::int64_t now) {
    Json& time = player["autoRecoverProp"][std::to_string(growth.type)];
    const std::int64_t latest = now + growth.seconds;  // later only if the clock was ahead
    const std::int64_t next = time.is_number() ? std::min(time.get<std::int64_t>(), latest) : latest;
    // With steps of 300, a next point at 1000 and now at 1700, there are 700 / 300 + 1 = 3 points,
    // and the next is due at 1900. The 100 seconds already waited aren't lost.
    const std::int64_t points = now < next ? 0 : (now - next) / growth.seconds + 1;
    time = next + points * growth.seconds;
    // The time has moved on even if there is no room, so points don't pile up behind a full bag.
    return std::min(points, std::max<std::int64_t>(growth.most - ItemCount(player, growth.type), 0));
}

static std::int64_t Grow(Json& player, const Growth& growth, std::int64_t now) {
    AddToBag(player, growth.type, GrownPoints(player, growth, now));
    return ItemCount(player, growth.type);
}

std::int64_t GrowStamina(const World& world, Json& player) {
    constexpr int seconds = 300;  // the setting "autoRecoverSpeedInfo_10010"
    constexpr std::int64_t noLimit = 1'000'000'000'000;
    const int level = PlayerLevel(player, world);
    const auto* row =
        FindRow<GameConfigPlayerLevel>(world, [&](const auto& all) { return all.level() == level; });
    const std::int64_t most = row ? row->pplimit() : 120;
    const std::int64_t room = std::max<std::int64_t>(most - ItemCount(player, Stamina), 0);
    // Asks without a limit, because what the bag can't hold goes to KeepStamina. With 118 of 120
    // and 5 grown, 2 go into the bag and 3 are kept.
    const std::int64_t grown = GrownPoints(player, {Stamina, noLimit, seconds}, world.Now());
    AddToBag(player, Stamina, std::min(grown, room));
    if (grown > room) KeepStamina(world, player, grown - room);
    return ItemCount(player, Stamina);
}

std::int64_t GrowChaosPower(Json& player, std::int64_t now) {
    // The most is that of the setting "chaoticEnergyMaxNum".
    return Grow(player, {ChaosPower, 100, 360}, now);
}

// Both bounds are allowed values. Numbers with a fraction part, even 3.0, are refused.
std::int64_t Number(const Json& fields, const char* key, std::int64_t lowest, std::int64_t highest) {
    const Json& field = fields.at(key);
    if (!field.is_number_integer()) throw Refusal{BadRequest};
    const auto number = field.get<std::int64_t>();
    if (number < lowest || number > highest) throw Refusal{BadRequest};
    return number;
}

std::string Text(const Json& fields, const char* key, std::size_t longest) {
    std::string text = fields.at(key);
    // The size is in bytes, not characters: a Chinese character usually takes three in UTF-8.
    if (text.size() > longest) throw Refusal{BadRequest};
    return text;
}

std::int64_t LastLogTime(const Session& session, const Json& in, const char* key) {
    const std::int64_t time = Number(in, key, 0, std::int64_t{1} << 60);
    // A time ahead of the server's clock counts as 0.
    return time > session.world.Now() ? 0 : time;
}

// Only the presence of the key matters, not its value.
bool IsOfToday(const Json& begun) { return !begun.contains("isOfYesterday"); }

void FillTickets(Json& player) {
    Json& lapsing = player["dayTickets"];
    for (const Item& item : {Item{TrialTokens, 4}, Item{PurgatoryTickets, 5}}) {
        const std::string type = std::to_string(item.type);
        // What is left of the last filling is topped up and not added to. With 6 tokens, 1 of them
        // lapsing, 3 are added: the 5 lasting ones stay and 4 lapse next. The smaller number is
        // taken so that left never exceeds what the bag holds.
        const std::int64_t left =
            std::min(lapsing.value(type, std::int64_t{0}), ItemCount(player, item.type));
        AddToBag(player, item.type, item.num - left);
        lapsing[type] = item.num;
    }
}

// Finds the first entry that agrees with all fields of the key, or appends one made of the key and
// the beginning. The reference leads into the list, so another entry added later can make it
// invalid.
Json& EntryOf(Json& list, const Json& key, const Json& beginning) {
    const auto found = std::ranges::find_if(list, [&](const Json& entry) {
        return std::all_of(key.items().begin(), key.items().end(),
                           [&](const auto& field) { return entry.at(field.key()) == field.value(); });
    });
    if (found != list.end()) return *found;
    list.push_back(key);
    list.back().update(beginning);
    return list.back();
}

}  // namespace lordward::server
