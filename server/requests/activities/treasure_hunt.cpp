// Two treasure hunts: keys open chests, which bring items and points; points are exchanged for other items.
#include <algorithm>
#include <functional>
#include <string>

#include "game_config_treasurehunt_exchange.pb.h"
#include "game_config_treasurehunt_task.pb.h"
#include "net/codes/activities.h"
#include "server/progress.h"
#include "server/requests/activities/activities.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// A row with `endless` as its remaining times has no limit.
constexpr int endless = 99999, huntCount = 2;
// The values are compared with the task type in the table's rows, so they must stay as they are.
enum Counted { Searches = 1, Battles = 2, Summons = 3, Forging = 4 };

// Tells the two hunts apart, so that all functions below serve both. It holds no data of its own
// and is cheap to copy.
struct Hunt {
    int number;  // from 0; the codes of the second hunt are higher by 10
    // A hunt that was not begun yet is created here as null. BeginHunts has to fill it before
    // Details or Search reads its fields.
    Json& State(Session& session) const { return session.Player()["treasureHunts"][std::to_string(number)]; }
    // This hunt's table: the second hunt has one of its own, with the same type of rows.
    template <class Table>
    const auto& RowsOf(const World& world) const {
        // The name of the message type is also the name of the first hunt's table; "2" is added
        // for the second.
        const std::string name = Table::descriptor()->name();
        return Rows<Table>(world, number == 0 ? name : name + "2").root();
    }
};

Json Details(Session& session, const Hunt& hunt) {
    const Json& state = hunt.State(session);
    const Json& done = session.Player()["operateTaskInfo"];
    const Json before = state.value("before", done);  // only progress during the hunt counts
    Json tasks = {{{"taskType", Searches}, {"count", state["searches"]}}};
    for (const auto& [type, kind] : {std::pair{Battles, 104}, {Summons, 107}, {Forging, 111}}) {
        // The player's counters run on through all weeks, so the hunt shows the difference: 40 at
        // its start and 55 now give 15. Before a hunt has begun, `before` falls back to the
        // present counters and the result is 0.
        tasks.push_back({{"taskType", type}, {"count", ProgressOf(done, kind) - ProgressOf(before, kind)}});
    }
    return {{"taskInfo", tasks},
            {"receiveInfo", state["received"]},
            {"score", state["score"]},
            {"exchangeInfo", state["exchanges"]}};
}

void SendDetails(Session& session, const Hunt& hunt, Reply& out) {
    out.Push(NetCall::ON_LOAD_HUNT_TREASURE_DETAIL_INFO + 10 * hunt.number, Details(session, hunt));
}

// Both arrays need the same size: only then have they the same type, and the choice in Find yields
// an array rather than a pointer.
constexpr int findCount = 10;
constexpr Item treasures[findCount] = {{10001, 3000}, {10001, 8000}, {10000, 10}, {10003, 3000}, {10013, 3},
                                       {10010, 20},   {10012, 1},    {7020, 2},   {10000, 50},   {7026, 2}};
constexpr Item souls[findCount] = {{15001, 3}, {15001, 6}, {15002, 3}, {15002, 6},  {15003, 2},
                                   {15003, 4}, {15004, 2}, {10012, 1}, {10000, 50}, {7027, 2}};

Item Find(World& world, const Hunt& hunt) { return world.OneOf(hunt.number == 0 ? treasures : souls); }

// The first hunt lasts from Monday to Thursday, the second from Thursday to Sunday.
struct Days {
    std::int64_t from, to;
};
Days DaysOf(const World& world, int number) {
    const std::int64_t monday = Monday(world);
    // The end is exclusive. Four days from Monday end as Friday begins, and the second hunt begins
    // three days after Monday, so both are open on Thursday.
    return number == 0 ? Days{monday, monday + 4 * day} : Days{monday + 3 * day, monday + 7 * day};
}

void Search(Session& session, const Hunt& hunt, const Json& in, Reply& out) {
    const Days days = DaysOf(session.world, hunt.number);
    if (session.world.Now() < days.from || session.world.Now() >= days.to) throw Refusal{BadRequest};
    const auto count = Number(in, "count", 1, 10);
    // The settings are looked up by count, as in "treasurehunt2_count10", and only 1 and 10 are
    // offered.
    if (count != 1 && count != 10) throw Refusal{BadRequest};
    const std::string key = std::string(hunt.number == 0 ? "treasurehunt" : "treasurehunt2");
    out.Take(session.Player(), Price(session.world, key + "_count" + std::to_string(count)));
    Json found = Json::array();
    for (int i = 0; i < count; ++i) {
        const Item item = Find(session.world, hunt);
        found.push_back({{"itemType", item.type}, {"itemNum", item.num}});
        out.Give(session.Player(), {item}, false);
    }
    Json& state = hunt.State(session);
    AddTo(state["searches"], count);
    // Points depend on the number of searches alone, not on what was found.
    AddTo(state["score"], count * NumberSetting(session.world, key + "_integral"));
    SendDetails(session, hunt, out);
    out.Push(NetCall::ON_HUNT_TREASURE_CALL + 10 * hunt.number, found);
}

// Compares the row's target with the count of the same type: a target of 20 is missed with 19 and
// reached with 20.
bool IsReached(const Json& details, const TreasurehuntTaskEntity& row) {
    return std::ranges::none_of(details["taskInfo"], [&](const Json& task) {
        return task["taskType"] == row.tasktype() && task["count"] < row.target();
    });
}

void TakeReward(Session& session, const Hunt& hunt, const Json& in, Reply& out) {
    const auto id = Number(in, "taskId", 1, 1 << 30);
    const auto& rows = hunt.RowsOf<GameConfigTreasurehuntTask>(session.world);
    const auto row = std::find_if(rows.begin(), rows.end(), [&](const auto& all) { return all.id() == id; });
    if (row == rows.end()) throw Refusal{BadRequest};
    Json& received = hunt.State(session)["received"];
    // Checked before the target, so that a second claim is answered with its own status.
    if (Holds(received, id)) throw Refusal{AlreadyReceived};
    if (!IsReached(Details(session, hunt), *row)) throw Refusal{BadRequest};
    received.push_back(id);
    out.Give(session.Player(), Price(row->rewardinfo()));
    SendDetails(session, hunt, out);
}

// How often the player has made an exchange.
Json& CountOf(Json& state, int exchange) {
    Json& made = state["exchanges"];
    // The reference points into the list. Another exchange that is added later may move the
    // entries and make it invalid.
    if (Json* entry = FindBy(made, "id", exchange)) return (*entry)["count"];
    made.push_back({{"id", exchange}, {"count", 0}});
    return made.back()["count"];
}

// How often the player can still make an exchange, by his points and its limit.
std::int64_t TimesLeft(Json& state, const TreasurehuntExchangeEntity& row) {
    // The divisor is at least 1, so a row without a price causes no division by zero.
    const std::int64_t payable = state["score"].get<std::int64_t>() / std::max(row.integral(), 1);
    if (row.remainingtimes() == endless) return payable;
    // With 250 points, a price of 100, a limit of 5 and 4 exchanges made, 2 are payable but 1 is
    // left. The result can be below 1, which callers must check. Asking also adds an entry with
    // count 0 for a row that has none.
    return std::min(payable, row.remainingtimes() - CountOf(state, row.id()).get<std::int64_t>());
}

void Exchange(Session& session, const Hunt& hunt, const Json& in, Reply& out) {
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto& rows = hunt.RowsOf<GameConfigTreasurehuntExchange>(session.world);
    const auto row = std::find_if(rows.begin(), rows.end(), [&](const auto& all) { return all.id() == id; });
    Json& state = hunt.State(session);
    // Missing points are refused first, so for a row with a price SoldOut means that its limit is
    // used up.
    if (row == rows.end() || state["score"] < row->integral()) throw Refusal{BadRequest};
    if (TimesLeft(state, *row) < 1) throw Refusal{SoldOut};
    Json& count = CountOf(state, row->id());
    AddTo(count, 1);
    AddTo(state["score"], -row->integral());
    out.Give(session.Player(), Price(row->item()));
    SendDetails(session, hunt, out);
}

// Spends the points that are left when the hunt ends, on the dearest exchanges first.
std::vector<Item> SpendPoints(const World& world, const Hunt& hunt, Json& state) {
    const auto& all = hunt.RowsOf<GameConfigTreasurehuntExchange>(world);
    std::vector<TreasurehuntExchangeEntity> rows(all.begin(), all.end());
    // Rows with the same price keep the order of the table. The rows were copied because the table
    // itself can't be sorted.
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row.integral(); });
    std::vector<Item> bought;
    for (const auto& row : rows) {
        // TimesLeft sees the points that the dearer rows have left. With 250 points, a row for 100
        // with one exchange left takes 100, a row for 60 without a limit takes 120, and the last
        // 30 are dropped.
        const std::int64_t times = TimesLeft(state, row);
        if (times < 1) continue;
        AddItems(bought, Price(row.item(), times));
        AddTo(state["score"], -times * row.integral());
    }
    state["score"] = 0;
    return bought;
}

void EndHunt(Session& session, const Hunt& hunt) {
    Json& state = hunt.State(session);
    const int function = hunt.number == 0 ? WndType::HuntTreasure : WndType::HuntTreasure2;
    // Null means that the player had no such hunt so far. The mark isOver keeps later calls from
    // paying again.
    if (state.is_null() || state.value("isOver", false)) return;
    state["isOver"] = true;
    // Must come before `before` is erased: without it Details would report no progress for
    // battles, summons and forging, and reached tasks would go unpaid.
    const Json details = Details(session, hunt);
    state.erase("before");
    // For a player who hasn't opened this function the hunt is over all the same, but nothing is
    // sent on.
    if (!IsOpen(session, function)) return;
    std::vector<Item> left = SpendPoints(session.world, hunt, state);
    for (const auto& row : hunt.RowsOf<GameConfigTreasurehuntTask>(session.world)) {
        // Pays the tasks that were reached but not claimed.
        if (Holds(state["received"], row.id()) || !IsReached(details, row)) continue;
        state["received"].push_back(row.id());
        AddItems(left, Price(row.rewardinfo()));
    }
    WriteLeft(session, function, left);
}

}  // namespace

// Can be called again and again: it ends hunts whose time is up, resets both in a new week and
// notes the counters when a hunt begins. The requests below rely on it having run.
void BeginHunts(Session& session) {
    const World& world = session.world;
    Json& hunts = session.Player()["treasureHunts"];
    // A new player has no `begin`; the 0 lies in a week long past, so his hunts are set up as for
    // a new week.
    const bool isNewWeek = !IsThisWeek(world, hunts.value("begin", std::int64_t{0}));
    hunts["begin"] = Monday(world);
    for (int number = 0; number < huntCount; ++number) {
        const Hunt hunt{number};
        const Days days = DaysOf(world, number);
        const bool isOver = world.Now() >= days.to;
        // Last week's hunt has to be ended before its state is overwritten below, or its points
        // and unclaimed rewards would be lost.
        if (isNewWeek || isOver) EndHunt(session, hunt);
        Json& state = hunt.State(session);
        if (isNewWeek) {
            // A hunt whose days have passed already starts as over: whoever first comes on Friday
            // gets no first hunt this week.
            state = {{"searches", 0},
                     {"score", 0},
                     {"isOver", isOver},
                     {"received", Json::array()},
                     {"exchanges", Json::array()}};
        }
        // The counters are noted once, at the first call within the hunt's days. Noting them again
        // would set the progress back to 0.
        if (world.Now() >= days.from && !state.value("isOver", false) && !state.contains("before"))
            state["before"] = session.Player()["operateTaskInfo"];
    }
}

void SendHunts(Session& session, Reply& out) {
    for (int number = 0; number < huntCount; ++number) SendDetails(session, Hunt{number}, out);
}

void TellHuntTimes(const World& world, Json& time) {
    for (int number = 0; number < huntCount; ++number) {
        const Days days = DaysOf(world, number);
        // The client gets both times in one text, separated by a comma.
        time[number == 0 ? "treasurehunt" : "treasurehunt2"] =
            std::to_string(days.from) + "," + std::to_string(days.to);
    }
}

const AtFirst atFirst{{"treasureHunts", Json::object()}};

// The handlers capture the hunt by value, since they are called long after the loop's variables
// are gone. The codes of the second hunt are 10 higher.
const Requests requests([](RequestTable& on) {
    for (int number = 0; number < huntCount; ++number) {
        const Hunt hunt{number};
        const int more = 10 * number;
        on(NetProtocol::ON_LOAD_HUNT_TREASURE_DETAIL_INFO + more) = [=](Session& s, const Json&, Reply& out) {
            SendDetails(s, hunt, out);
        };
        on(NetProtocol::ON_HUNT_TREASURE_CALL + more, "count") = [=](Session& s, const Json& in, Reply& out) {
            Search(s, hunt, in, out);
        };
        on(NetProtocol::ON_HUNT_TREASURE_GET_REWARD + more,
           "taskId") = [=](Session& s, const Json& in, Reply& out) { TakeReward(s, hunt, in, out); };
        on(NetProtocol::ON_HUNT_TREASURE_SCORE_EXCHANGE + more,
           "id") = [=](Session& s, const Json& in, Reply& out) { Exchange(s, hunt, in, out); };
    }
});

}  // namespace lordward::server
