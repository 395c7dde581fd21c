/*
 * Runs the weekly festivals: a wheel that multiplies a stake, with turns earned by recharging, and
 * rolls of dice, some free and some bought. The player's counts are in his "festivals" record,
 * which is reached through Share, as that starts a new record when the week has changed. A handler
 * checks and changes the counts, moves the items, and then pushes a new description of the
 * festival followed by the result. GamesOfChance describes all festivals of the week for other
 * code, and CountRecharge feeds the wheel.
 */
#include <algorithm>

#include "game_config_diamond_turntable.pb.h"
#include "net/codes/activities.h"
#include "net/codes/shop.h"
#include "server/requests/activities/activities.h"
#include "server/requests/shop/winners.h"
#include "server/table_rows.h"
#include "server/week.h"

namespace lordward::server {
namespace {

// These numbers go to the client as "eventId".
enum Festival { DiamondWheel = 505, Lottery = 506, NewHero = 507, LuckyRoll = 508 };

struct Odds {
    double times;
    int weight;
};
// The weights add up to 100, so each is a percentage. No place pays less than the stake, and on
// average a turn returns about 1.74 times of it. The client gets a place's position, counted from
// 1, so the order matters as well.
const Odds odds[] = {{1, 24}, {1.2, 22}, {1.5, 18}, {1.8, 13}, {2, 11}, {3, 7}, {5, 4}, {10, 1}};

// The price rises with each purchase of the week. There must be as many prices as `purchases` in
// Share, since BuyRoll counts from the end.
const int rollPrices[] = {50, 100, 150, 200, 300};
struct Gear {
    int number, weight;
    std::vector<Item> rewards;
};
// These weights add up to 100 too. Within a gear all rewards are equally likely: each of the two
// in gear 0 comes in 2 of 100 rolls, each of the four in gear 3 in 13.
const Gear gears[] = {
    {0, 4, {{10000, 1000}, {60002, 5}}},
    {1, 14, {{10012, 5}, {11003, 5}, {10000, 200}}},
    {2, 30, {{10012, 2}, {11002, 8}, {10003, 2000}}},
    {3, 52, {{10001, 20000}, {11001, 5}, {10010, 30}, {10003, 500}}},
};

template <class Rows>
std::size_t DrawPlace(World& world, const Rows& rows) {
    // Walks along the weights until the drawn point is used up. With `odds`, point 24 still falls
    // on place 0, while 25 leaves 1 after the first weight and falls on place 1. As the point is
    // never above the sum, the walk ends within the rows.
    int sum = 0;
    for (const auto& row : rows) sum += row.weight;
    std::int64_t point = world.Draw(1, sum);
    std::size_t place = 0;
    while ((point -= std::begin(rows)[place].weight) > 0) ++place;
    return place;
}

// A festival lasts from Monday to Sunday.
Json Describe(const World& world, int id) {
    // One less than the next Monday, so that two weeks don't overlap.
    return {{"eventId", id}, {"beginTime", Monday(world)}, {"endTime", Monday(world) + 7 * day - 1}};
}

// The steps of the wheel's turns that the player has earned by recharging and not made yet. Those kept from
// earlier weeks come first.
Json TurnsLeft(const World& world, const Json& share) {
    Json steps = share.value("keptTurns", Json::array());
    for (const auto& row : Rows<GameConfigDiamondTurntable>(world).root()) {
        // A step is open if the recharges reach its target and its gear is above the number of
        // turns made this week. With the targets of gears 1 to 3 reached and one turn made, 2 and
        // 3 are left.
        const bool isEarned = row.target() <= share.value("recharged", 0);
        if (isEarned && row.gear() > share.value("turns", 0)) steps.push_back(row.gear());
    }
    return steps;
}

// The player's record of this week's festivals. He keeps rolls of the dice that he hasn't made, and turns of
// the wheel at their old prices.
Json& Share(Session& session) {
    constexpr int freeRolls = 3, purchases = 5;
    Json& share = session.Player()["festivals"];
    if (!IsThisWeek(session.world, share.value("week", std::int64_t{0}))) {
        // The new record is built completely before it replaces the old one, so TurnsLeft and the
        // count of rolls still read last week's values. Two rolls left over become five. Unused
        // purchases aren't carried over, and "called" is dropped, so that GamesOfChance can open
        // its window again.
        share = {{"week", Monday(session.world)},
                 {"recharged", 0},
                 {"turns", 0},
                 {"keptTurns", TurnsLeft(session.world, share)},
                 {"rolls", freeRolls + share.value("rolls", 0)},
                 {"purchases", purchases},
                 {"drawn", Json::object()}};
    }
    return share;
}

Json DescribeWheel(Session& session) {
    Json prizes = Json::array(), wheel = Describe(session.world, DiamondWheel);
    for (std::size_t i = 0; i < std::size(odds); ++i) {
        prizes.push_back({{"gear", i + 1}, {"odds", odds[i].times}});
    }
    wheel["turntableInfo"] = prizes;
    wheel["money"] = Share(session)["recharged"];
    wheel["finishCount"] = Share(session)["turns"];
    wheel["keptTurns"] = Share(session).value("keptTurns", Json::array());
    return wheel;
}

Json DescribeRoll(Session& session) {
    Json targets = Json::array(), roll = Describe(session.world, LuckyRoll);
    for (const Gear& gear : gears) {
        // "drew" has the places of the rewards won this week, counted from 1 as Roll stores them.
        targets.push_back(
            {{"gear", gear.number},
             {"rewardInfo", RewardList(gear.rewards)},
             {"drew", Share(session)["drawn"].value(std::to_string(gear.number), Json::array())}});
    }
    roll["targets"] = targets;
    roll["currentValue"] = Share(session)["rolls"];
    roll["finishCount"] = Share(session)["purchases"];
    roll["costList"] = rollPrices;
    return roll;
}

void TurnWheel(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json& share = Share(session);
    const Json left = TurnsLeft(session.world, share);
    if (left.empty()) throw Refusal{NoneLeft};
    // The first step left is played, at the price in its own row.
    const auto row = Row<GameConfigDiamondTurntable>(session.world,
                                                     [&](const auto& all) { return all.gear() == left[0]; });
    const auto& cost = row.costinfo(0);
    // The stake is taken before the prize is given, so nobody can pay with what he is about to
    // win. A stake of 100 at 1.5 times takes 100 and gives 150.
    out.Take(player, {{cost.type(), cost.num()}});
    const std::size_t place = DrawPlace(session.world, odds);
    const float won = static_cast<float>(odds[place].times) * static_cast<float>(cost.num());
    out.Give(player, {{cost.type(), static_cast<std::int64_t>(won)}}, false);
    // Must match the order in TurnsLeft. While there are kept turns, the one just played was the
    // first of them, and it must not count as a turn of this week: that would use up a step of
    // this week as well.
    if (share.value("keptTurns", Json::array()).empty()) {
        AddTo(share["turns"], 1);
    } else {
        share["keptTurns"].erase(0);
    }
    AddWinner(session, Game::GemWheel, {{"type", cost.type()}, {"num", static_cast<std::int64_t>(won)}});
    out.Push(NetCall::ON_FESTIVAL_LOAD, Json::array({DescribeWheel(session)}));
    out.Push(NetCall::TURNTABLE_DIAMOND_REWARD, {{"gear", place + 1}, {"drawCount", share["turns"]}});
}

void Roll(Session& session, const Json&, Reply& out) {
    Json& share = Share(session);
    if (share["rolls"] < 1) throw Refusal{NoneLeft};
    AddTo(share["rolls"], -1);
    const Gear& gear = gears[DrawPlace(session.world, gears)];
    const auto place = session.world.Draw(0, static_cast<std::int64_t>(gear.rewards.size()) - 1);
    // For a gear that hasn't come up this week this makes a null, which is searched like an empty
    // list and becomes a list with the first push_back.
    Json& drawn = share["drawn"][std::to_string(gear.number)];
    if (std::ranges::find(drawn, Json(place + 1)) == drawn.end()) drawn.push_back(place + 1);
    const std::vector<Item> won = {gear.rewards[place]};
    out.Give(session.Player(), won, false);
    out.Push(NetCall::ON_FESTIVAL_LOAD, Json::array({DescribeRoll(session)}));
    out.Push(NetCall::LUCKY_ROLL_OPEN_INFO, {{"gear", gear.number}, {"rewardInfo", RewardList(won)}});
}

void BuyRoll(Session& session, const Json&, Reply& out) {
    Json& share = Share(session);
    const int left = share["purchases"];
    if (left < 1) throw Refusal{NoneLeft};
    // With 5 purchases left the price is the first, 50; with 1 left it is the last, 300.
    out.Take(session.Player(), {{Diamonds, rollPrices[std::size(rollPrices) - left]}});
    share["purchases"] = left - 1;
    AddTo(share["rolls"], 1);
    out.Push(NetCall::ON_FESTIVAL_LOAD, Json::array({DescribeRoll(session)}));
}

}  // namespace

// This is so in every other week. In the weeks between, the altar tells when a rare hero is due.
bool IsHeroWeek(const World& world) { return Monday(world) / (7 * day) % 2 == 0; }

// Not a mere reading: it may start the week's record, and it notes that the hero's window was
// opened.
Json GamesOfChance(Session& session) {
    static const Words title = {"Orwen comes twice as often", "奥文召唤几率翻倍"};
    Json games = {DescribeWheel(session), Describe(session.world, Lottery), DescribeRoll(session)};
    if (!IsHeroWeek(session.world)) return games;
    Json& share = Share(session);
    // The window of the week's hero opens once by itself, but not on a player's first day, which has other
    // news.
    const bool isCalled = session.Player()["loginDays"] > 1 && !share.contains("called");
    // Noted only when the window really opens. A player on his first day still gets it on a later
    // day of the same week.
    if (isCalled) share["called"] = true;
    Json newHero = Describe(session.world, NewHero);
    newHero.update({{"box", isCalled ? 1 : 0}, {"title", title.In(session.language)}});
    games.push_back(newHero);
    return games;
}

// The description goes out at once, so that the client learns the new sum that decides about
// turns.
void CountRecharge(Session& session, int diamonds, Reply& news) {
    Json& share = Share(session);
    AddTo(share["recharged"], diamonds);
    news.Push(NetCall::ON_FESTIVAL_LOAD, Json::array({DescribeWheel(session)}));
}

// Share reads values with defaults from this record, which needs an object, even if an empty one.
const AtFirst atFirst{{"festivals", Json::object()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_DIAMOND_TURNTABLE_START) = TurnWheel;
    on(NetProtocol::LUCKY_ROLL_OPEN) = Roll;
    on(NetProtocol::BUY_LUCKY_ROLL_TIMES) = BuyRoll;
});

}  // namespace lordward::server
