/*
 * Runs two wheels of fortune, a normal and a senior one, each with eight prizes picked at random
 * from twelve. The player's `turntable` holds both wheels, the time of the last free refill, and
 * the turns and opened boxes of the week. Show creates the wheels on the first visit, Refresh
 * replaces them, and Start turns one of them for a price and counts the turns, which open the
 * boxes in OpenBox. Show, Start and OpenBox fetch the data through Wheels, which begins a new week
 * when it is due.
 */
#include <algorithm>
#include <array>
#include <string>

#include "game_config_task_score_box.pb.h"
#include "net/codes/shop.h"
#include "server/requests/shop/winners.h"
#include "server/table_rows.h"
#include "server/week.h"

namespace lordward::server {
namespace {

constexpr std::size_t sectors = 8;
// The type of those rows in the table of score boxes that belong to the wheels.
constexpr int wheelBox = 4;

// The weight is a share of the sum on the finished wheel, not a percentage: a weight of 20 on a
// wheel that sums to 100 wins one turn in five, and more often on a lighter wheel.
struct Prize {
    Item item;
    int weight;
};

// A wheel shows eight of these prizes. A turn of the normal wheel costs gold, which can be bought for
// diamonds: so the wheel mustn't bring more diamonds than it costs.
const std::array<Prize, 12> normal = {{{{10001, 2000}, 20},
                                       {{10001, 8000}, 6},
                                       {{10003, 500}, 20},
                                       {{10013, 2}, 16},
                                       {{11001, 3}, 16},
                                       {{11002, 2}, 8},
                                       {{10015, 1}, 10},
                                       {{10012, 1}, 1},
                                       {{7002, 3}, 10},
                                       {{7003, 2}, 6},
                                       {{10000, 20}, 2},
                                       {{60001, 1}, 6}}};
// The prizes with weights 2 and 3 are the ones that NewWheel marks as rare here.
const std::array<Prize, 12> senior = {{{{10012, 1}, 12},
                                       {{10012, 5}, 2},
                                       {{10003, 3000}, 18},
                                       {{11003, 2}, 14},
                                       {{7006, 5}, 6},
                                       {{7007, 5}, 6},
                                       {{7005, 8}, 12},
                                       {{10001, 20000}, 14},
                                       {{10000, 300}, 3},
                                       {{10047, 2}, 10},
                                       {{60002, 1}, 12},
                                       {{14007, 3}, 10}}};

// Each prize left has the same chance of a place on the wheel; its weight matters only when the
// wheel turns. A drawn prize leaves the list, so no entry of the table appears twice. The table
// must have at least as many entries as there are sectors, or the list would run empty.
Json NewWheel(World& world, const std::array<Prize, 12>& prizes) {
    std::vector<Prize> left(prizes.begin(), prizes.end());
    Json wheel = Json::array();
    while (wheel.size() < sectors) {
        const auto drawn = left.begin() + world.Draw(0, static_cast<std::int64_t>(left.size()) - 1);
        wheel.push_back({{"gear", wheel.size() + 1},
                         {"type", drawn->item.type},
                         {"num", drawn->item.num},
                         {"weight", drawn->weight},
                         {"rewardType", drawn->weight <= 3 ? 1 : 0}});  // rare prizes shine
        // Must come after the prize was copied into the wheel, since erasing makes `drawn`
        // invalid.
        left.erase(drawn);
    }
    return wheel;
}

// The boxes that the player has opened by his turns and not claimed yet.
std::vector<Item> GoodsLeft(const World& world, const Json& wheels) {
    std::vector<Item> left;
    // The defaults here and below serve a player whose `turntable` is still empty.
    const Json taken = wheels.value("recvInfo", Json::array());
    for (const auto& box : Rows<GameConfigTaskScoreBox>(world).root()) {
        if (box.type() != wheelBox || wheels.value("drawCount", 0) < box.targetscore()) continue;
        if (!Holds(taken, box.id())) AddItems(left, Price(box.rewardinfo()));
    }
    return left;
}

// The player's wheels. The boxes for turns begin anew each week.
Json& Wheels(Session& session) {
    Json& wheels = session.Player()["turntable"];
    // A player without a stored week counts as being in another week, so his first visit sets up
    // the counters too.
    if (IsThisWeek(session.world, wheels.value("week", std::int64_t{0}))) return wheels;
    // Must be worked out before the update below clears the turns and the opened boxes.
    const std::vector<Item> left = GoodsLeft(session.world, wheels);
    // Replaces just these three entries; the prizes on the wheels and the time of the last free
    // refill outlast the week.
    wheels.update({{"week", Monday(session.world)}, {"drawCount", 0}, {"recvInfo", Json::array()}});
    if (!left.empty()) Write(session, "goals", left, "[mail:luck_turntable]: [mail:mail_title_goals]");
    return session.Player()["turntable"];
}

// Replaces both wheels at once, so having the normal one means having the senior one. Turns and
// boxes stay as they are.
void Fill(Session& session) {
    session.Player()["turntable"]["normalTurntable"] = NewWheel(session.world, normal);
    session.Player()["turntable"]["seniorTurntable"] = NewWheel(session.world, senior);
}

void Show(Session& session, const Json&, Reply& out) {
    Json& wheels = Wheels(session);
    if (!wheels.contains("normalTurntable")) {
        // This entry holds the time of the last free refill, and Refresh adds the waiting time to
        // it. The first wheels count as such a refill.
        wheels["nextRefreshTime"] = session.world.Now();
        Fill(session);
    }
    out.Push(NetCall::LOAD_TURNTABLE_INFO, wheels);
}

// Puts new prizes on the wheels. Paying for them doesn't delay the next free time.
void Refresh(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const std::int64_t now = session.world.Now();
    const std::int64_t last = player["turntable"].value("nextRefreshTime", std::int64_t{0});
    // With a setting of 24 hours and a free refill at noon, a refill costs something until noon of
    // the next day and is free from then on.
    if (now < last + NumberSetting(session.world, "turntableRefreshTime") * hour) {
        out.Take(player, Price(session.world, "turntableRefreshCost"));
    } else {
        player["turntable"]["nextRefreshTime"] = now;
    }
    Fill(session);
    // The wheels exist by now, so Show doesn't fill them a second time; it begins a new week if
    // needed and sends everything.
    Show(session, in, out);
}

// Picks a place by weight: draws a number from 1 to the sum and subtracts the weights in turn
// until nothing is left. With weights 20, 6 and 10, the numbers 1 to 20 give place 0, 21 to 26
// give place 1 and 27 to 36 give place 2. As the number is never above the sum, the loop ends on
// the wheel.
std::size_t Turn(World& world, const Json& wheel) {
    int sum = 0;
    for (const Json& prize : wheel) sum += prize["weight"].get<int>();
    std::int64_t rest = world.Draw(1, sum);
    std::size_t place = 0;
    while ((rest -= wheel[place]["weight"].get<int>()) > 0) ++place;
    return place;
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const bool isSenior = Number(in, "type", 0, 1) == 1;
    const auto count = Number(in, "count", 1, 10);
    // The range above lets 2 to 9 through, so they are refused here. A player must also have been
    // shown his wheels before he can turn them.
    if ((count != 1 && count != 10) || !player["turntable"].contains("normalTurntable")) {
        throw Refusal{BadRequest};
    }
    // Ten turns of the senior wheel look up "seniorTurntableTenCost".
    const std::string setting =
        std::string(isSenior ? "senior" : "normal") + "Turntable" + (count == 1 ? "One" : "Ten") + "Cost";
    out.Take(player, Price(session.world, setting));

    // Begins a new week before the turns are counted, so that they count for the week in which
    // they are made.
    Json& wheels = Wheels(session);
    const Json& wheel = wheels[isSenior ? "seniorTurntable" : "normalTurntable"];
    Json gears = Json::array();
    std::vector<Item> won;
    for (int turn = 0; turn < count; ++turn) {
        // Prizes stay on the wheel, so ten turns may hit the same gear several times. `gears`
        // keeps one entry for each turn, in order.
        const Json& prize = wheel[Turn(session.world, wheel)];
        gears.push_back(prize["gear"]);
        AddItem(won, {prize["type"], prize["num"]});
        AddWinner(session, Game::LuckyWheel, {{"type", prize["type"]}, {"num", prize["num"]}});
    }
    out.Give(player, won, false);
    AddTo(wheels["drawCount"], count);
    out.Push(NetCall::TURNTABLE_REWARD_INFO, gears);
    out.Push(NetCall::TURNTABLE_BOX_DATA_UPDATE,
             {{"drawCount", wheels["drawCount"]}, {"recvInfo", wheels["recvInfo"]}});
}

// The type may be missing; then, as with any number but 10, the log of the lucky wheel is sent.
void ShowLog(Session& session, const Json& in, Reply& out) {
    constexpr int festival = 10;
    if (in.value("type", 0) == festival) {
        return out.Push(NetCall::TURNTABLE_DIAMOND_REWARD_LOG, WinnersOf(session.world, Game::GemWheel));
    }
    out.Push(NetCall::TURNTABLE_REWARD_LOG, WinnersOf(session.world, Game::LuckyWheel));
}

// Opens a box for the number of turns.
void OpenBox(Session& session, const Json& in, Reply& out) {
    // If a new week has begun, this has already mailed the unclaimed boxes and set the turns to
    // zero, so an old box can't be claimed a second time here.
    Json& wheels = Wheels(session);
    const auto id = Number(in, "boxId", 1, 1 << 30);
    // Checks the type too, because the table also has boxes that don't belong to the wheels.
    const auto box = Row<GameConfigTaskScoreBox>(
        session.world, [&](const auto& all) { return all.id() == id && all.type() == wheelBox; });
    Json taken = wheels["recvInfo"];
    if (wheels["drawCount"] < box.targetscore()) throw Refusal{BadRequest};
    if (Holds(taken, id)) throw Refusal{AlreadyReceived};
    taken.push_back(id);
    wheels["recvInfo"] = taken;
    out.Give(session.Player(), Price(box.rewardinfo()));
    out.Push(NetCall::TURNTABLE_BOX_REWARD_RECV_UPDATE, {{"recvInfo", taken}});
}

}  // namespace

// Starts empty: Wheels adds the counters and Show the prizes.
const AtFirst atFirst{{"turntable", Json::object()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LOAD_TURNTABLE_INFO) = Show;
    on(NetProtocol::ON_UPDATE_TURNTABLE_INFO) = Refresh;
    on(NetProtocol::ON_TURNTABLE_START, "count type") = Start;
    on(NetProtocol::ON_LOAD_TURNTABLE_REWARD_LOG, "type?") = ShowLog;
    on(NetProtocol::ON_GET_TURNTABLE_BOX_REWARD, "boxId") = OpenBox;
});

}  // namespace lordward::server
