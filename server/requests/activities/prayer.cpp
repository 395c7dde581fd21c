// Three festivals in which all players pray together.
#include <algorithm>
#include <string>

#include "game_config_task_score_box.pb.h"
#include "net/codes/activities.h"
#include "server/requests/activities/activities.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

struct Prayer {
    int event;
    int pray, takeBox, rank, buy;  // codes of the event's requests,
    int change, ranking;           // and of its pushes
    int ownBoxes, commonBoxes;     // the types of its score boxes
    const char* suffix;            // of the names of its settings
};
// The order sets the turns, as OfThisWeek picks by index. Running compares addresses of these
// elements, so code must pass references to them and not copies.
constexpr Prayer prayers[] = {
    {509, NetProtocol::ON_PRAY, NetProtocol::ON_GET_PRAY_REWARD, NetProtocol::ON_GET_PRAY_RANK,
     NetProtocol::ON_ADD_PRAY_TIMES, NetCall::UPDATE_PRAY_INFO, NetCall::ON_GET_PRAY_RANK, 6, 7, ""},
    {510, NetProtocol::ON_PRAY_2, NetProtocol::ON_GET_PRAY_REWARD_2, NetProtocol::ON_GET_PRAY_RANK_2,
     NetProtocol::ON_ADD_PRAY_TIMES_2, NetCall::UPDATE_PRAY_INFO_2, NetCall::ON_GET_PRAY_RANK_2, 8, 9, "_2"},
    {511, NetProtocol::ON_PRAY_3, NetProtocol::ON_GET_PRAY_REWARD_3, NetProtocol::ON_GET_PRAY_RANK_3,
     NetProtocol::ON_ADD_PRAY_TIMES_3, NetCall::UPDATE_PRAY_INFO_3, NetCall::ON_GET_PRAY_RANK_3, 10, 11,
     "_3"},
};

// This week's event: the three take turns.
const Prayer& OfThisWeek(const World& world) {
    constexpr std::int64_t week = 7 * day;
    // The quotient grows by one from Monday to Monday, so the remainder steps through the array:
    // 2900 gives index 2, event 511, and 2901 gives index 0, event 509.
    return prayers[Monday(world) / week % 3];
}

// True for a player with a record of that week, even if he only looked at the event, since StateOf
// creates the record. The null check must come first, as a null record has no beginTime.
bool TookPart(const Json& player, std::int64_t monday) {
    return !player["prayer"].is_null() && IsSameWeek(player["prayer"]["beginTime"], monday);
}

// The ranking of the last week in which the player took part. Made-up players pray all through the week.
Json Ranking(const Session& session) {
    constexpr std::int64_t week = 7 * day;
    const std::int64_t monday = session.Player()["prayer"]["beginTime"];
    // Stops at a full week, so that the made-up players' points stay fixed once the week is over.
    const std::int64_t passed = std::min(session.world.Now() - monday, week);
    // Multiplies before dividing, as passed / week alone would be 0 until the week ends. At level
    // 70, three of the seven days give 70 * 3 / 7 = 30 points.
    return RankPeople(
        session, [&](const Person& person) { return person.level * passed / week; },
        [&](const Session& other) {
            const Json& player = other.Player();
            return TookPart(player, monday) ? player["prayer"]["currentValue"].get<std::int64_t>() : 0;
        });
}

// The player's place; 0 if he hasn't prayed.
std::int64_t OwnPlace(const Session& session) {
    const Json& player = session.Player();
    return player["prayer"]["currentValue"] > 0 ? PlaceOf(player, Ranking(session)) : 0;
}

// The points that all real players of the area have added in the player's week.
std::int64_t Shares(const Session& session) {
    const Json& own = session.Player();
    std::int64_t sum = 0;
    for (const auto& [gpId, player] : session.world.players) {
        const bool isHere = player["areaId"] == own["areaId"];
        // Compares with the week of the player's own record, not with the present one, because
        // PayWeek needs the sum for a week that is over.
        if (isHere && TookPart(player, own["prayer"]["beginTime"]))
            sum += player["prayer"].value("ownShare", 0);
    }
    return sum;
}

// Counts the area's points: those of real players, and those that made-up ones add each hour.
void CountAll(const Session& session) {
    constexpr int atFirst = 420, perHour = 12;
    Json& state = session.Player()["prayer"];
    // Hours after the end of the week add nothing. The total is worked out anew on each call, so
    // repeated calls don't add up: after 10 hours, with real shares of 35 and 20, it is 420 + 120
    // + 55 = 595.
    const std::int64_t until = std::min(session.world.Now(), state["endTime"].get<std::int64_t>());
    const std::int64_t hours = (until - state["beginTime"].get<std::int64_t>()) / 3600;
    state["areaScore"] = atFirst + perHour * hours + Shares(session);
}

// Reads the stored areaScore for common boxes, so CountAll must have run before. A box that isn't
// of the type ownBoxes is taken for a common one; callers therefore sort out the other types
// first.
bool IsReached(const Prayer& prayer, const Json& state, const TaskScoreBoxEntity& box) {
    return state[box.type() == prayer.ownBoxes ? "currentValue" : "areaScore"] >= box.targetscore();
}

Json& TakenBoxes(const Prayer& prayer, Json& state, const TaskScoreBoxEntity& box) {
    return state[box.type() == prayer.ownBoxes ? "gamerProgress" : "areaProgress"];
}

// Pays the player's place of the week, and the boxes that he hasn't claimed.
void PayWeek(Session& session) {
    Json& state = session.Player()["prayer"];
    // The place is paid before the check of the window, so it doesn't depend on whether the player
    // has opened the event.
    PayPlace(session, state["eventId"], OwnPlace(session));
    if (!IsOpen(session, WndType::ActivityPray)) return;
    CountAll(session);
    // Looks the event up by the id in the record, as another one may be on by now. The result is
    // used without a check, which holds because StateOf writes only ids from this array.
    const Prayer& prayer = *std::ranges::find(prayers, state["eventId"].get<int>(), &Prayer::event);
    std::vector<Item> left;
    for (const auto& box : Rows<GameConfigTaskScoreBox>(session.world).root()) {
        if (box.type() != prayer.ownBoxes && box.type() != prayer.commonBoxes) continue;
        if (Holds(TakenBoxes(prayer, state, box), box.id()) || !IsReached(prayer, state, box)) continue;
        AddItems(left, Price(box.rewardinfo()));
    }
    WriteLeft(session, WndType::ActivityPray, left);
}

// Pays everyone before it clears any record: Ranking and Shares read the records of the other
// players, so clearing them one by one would lower the points for those paid later. The null
// record then keeps a week from being paid twice.
void EndWeek(World& world, std::int64_t monday) {
    std::vector<Session> players =
        PlayersWho(world, [&](const Json& player) { return TookPart(player, monday); });
    for (Session& player : players) PayWeek(player);
    for (const Session& player : players) player.Player()["prayer"] = nullptr;
}

Json& StateOf(Session& session, const Prayer& prayer) {
    World& world = session.world;
    Json& state = session.Player()["prayer"];
    // There is no timer here: the first access with an old record ends that week for all who took
    // part in it. This player's record becomes null too, so the next check creates a new one.
    if (!state.is_null() && !IsThisWeek(world, state["beginTime"])) EndWeek(world, state["beginTime"]);
    if (state.is_null()) {
        state = {{"eventId", prayer.event},
                 {"beginTime", Monday(world)},
                 {"endTime", Monday(world) + 7 * day},
                 {"show", 0},
                 {"currentValue", 0},
                 {"ownShare", 0},
                 {"gamerProgress", Json::array()},
                 {"areaProgress", Json::array()}};
    }
    // The area's points also change through other players and with time, so they are brought up to
    // date on every access.
    CountAll(session);
    return state;
}

// The player's record of an event; refuses the request if the event isn't on this week.
Json& Running(Session& session, const Prayer& prayer) {
    if (&prayer != &OfThisWeek(session.world)) throw Refusal{BadRequest};
    return StateOf(session, prayer);
}

void Pray(Session& session, const Prayer& prayer, const Json& in, Reply& out) {
    Json& state = Running(session, prayer);
    const bool isTen = Number(in, "type", 0, 1) == 1;
    // For ten prayers in event 510, for example, the key is timeLimitDesireCost10_2.
    const std::string key = std::string("timeLimitDesireCost") + (isTen ? "10" : "1") + prayer.suffix;
    out.Take(session.Player(), Price(session.world, key));
    const int times = isTen ? 10 : 1;
    // The player's own points grow by one for each prayer, while his share in the area's points is
    // drawn at random below.
    AddTo(state["currentValue"], times);
    std::int64_t share = state.value("ownShare", 0), diamonds = 0;
    for (int i = 0; i < times; ++i) {
        share += session.world.Draw(2, 5);
        diamonds += session.world.Draw(1, 8);
    }
    state["ownShare"] = share;
    // Must follow the storing of ownShare, since Shares sums up the records; otherwise the pushed
    // areaScore would lack these prayers.
    CountAll(session);
    out.Push(prayer.change, state);
    out.Give(session.Player(), {{Coins, 500 * times}, {Diamonds, diamonds}});
}

void TakeBox(Session& session, const Prayer& prayer, const Json& in, Reply& out) {
    Json& state = Running(session, prayer);
    const auto id = Number(in, "boxId", 1, 1 << 30);
    // The table also holds the boxes of the other events and of the tasks, so the type must match
    // as well as the id.
    const auto box = Row<GameConfigTaskScoreBox>(session.world, [&](const auto& all) {
        return all.id() == id && (all.type() == prayer.ownBoxes || all.type() == prayer.commonBoxes);
    });
    Json& taken = TakenBoxes(prayer, state, box);
    if (Holds(taken, id)) throw Refusal{AlreadyReceived};
    if (!IsReached(prayer, state, box)) throw Refusal{BadRequest};
    // The list is a reference into the record, so the push below already shows the box as taken.
    taken.push_back(id);
    out.Push(prayer.change, state);
    out.Give(session.Player(), Price(box.rewardinfo()));
}

void SendRanking(Session& session, const Prayer& prayer, Reply& out) {
    // Running comes first because it creates a missing record, and OwnPlace and Ranking read their
    // values from it.
    const std::int64_t own = Running(session, prayer)["currentValue"];
    const Json mine = {{"rank", OwnPlace(session)}, {"value", own}};
    out.Push(prayer.ranking, {{"myRank", mine}, {"rankInfo", PageOf(Ranking(session), 1, 50)}});
}

void BuyTokens(Session& session, const Prayer& prayer, const Json& in, Reply& out) {
    const auto count = Number(in, "count", 1, 999);
    out.Take(session.Player(), Price(session.world, std::string("wishCoinCost") + prayer.suffix, count));
    out.Give(session.Player(), {{PrayerTokens, count}}, false);
}

}  // namespace

// Not a mere read: StateOf may end an old week and start a new record here.
Json Prayers(Session& session) { return Json::array({StateOf(session, OfThisWeek(session.world))}); }

void TellOpenPrayer(const World& world, Json& time) {
    for (const Prayer& prayer : prayers) {
        // Skips the underscore, so "_2" gives the key wish2. The test comes first because adding 1
        // to a suffix without characters would pass its end.
        time[std::string("wish") + (*prayer.suffix ? prayer.suffix + 1 : "")] =
            &prayer == &OfThisWeek(world) ? 1 : 0;
    }
}

const AtFirst atFirst{{"prayer", nullptr}};

const Requests requests([](RequestTable& on) {
    // The handlers outlive this loop. They may capture by reference because prayer refers to an
    // element of the constant array, not to a copy made for each round.
    for (const Prayer& prayer : prayers) {
        on(prayer.pray, "type") = [&](Session& s, const Json& in, Reply& out) { Pray(s, prayer, in, out); };
        on(prayer.takeBox, "boxId") = [&](Session& s, const Json& in, Reply& out) {
            TakeBox(s, prayer, in, out);
        };
        on(prayer.rank) = [&](Session& s, const Json&, Reply& out) { SendRanking(s, prayer, out); };
        on(prayer.buy, "count") = [&](Session& s, const Json& in, Reply& out) {
            BuyTokens(s, prayer, in, out);
        };
    }
});

}  // namespace lordward::server
