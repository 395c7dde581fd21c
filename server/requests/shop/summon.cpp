#include <algorithm>
#include <string>

#include "game_config_draw_info.pb.h"
#include "game_config_draw_reward.pb.h"
#include "game_config_function.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_item.pb.h"
#include "net/codes/shop.h"
#include "server/hero_growth.h"
#include "server/powers/artifacts.h"
#include "server/requests/activities/activities.h"
#include "server/requests/shop/shop.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int heroItem = 5, artifactItem = 15;
constexpr int callOfKings = 2;
constexpr int notFreeYet = 1305;

Json& StateOf(Json& player, std::int64_t kind) {
    return EntryOf(player["drawRewardBaseInfo"], {{"id", kind}},
                   {{"nextFreeTime", 0}, {"usedFreeCount", 0}, {"nextRareCount", 0}});
}

// The hero that comes twice as often this week, as the altar announces; 0 in weeks without one.
std::int64_t HeroOfTheWeek(const World& world) {
    return IsHeroWeek(world) ? Setting(world, "act_504_cfg").at(2).get<std::int64_t>() : 0;
}

// Draws a reward by the rates of the table. If a rare hero is due, only rare ones are drawn.
DrawRewardEntity DrawOne(World& world, const DrawInfoEntity& info, Json& state) {
    const int draws = state["nextRareCount"].get<int>() + 1;
    const bool isDue = info.mustrarecount() > 0 && draws >= info.mustrarecount();
    const auto& rows = Rows<GameConfigDrawReward>(world).root();
    const std::int64_t favoured = HeroOfTheWeek(world);
    const auto rate = [&](const DrawRewardEntity& row) {
        if (row.type() != info.id() || (isDue && row.isbddrop() == 0)) return 0;
        return row.id() == favoured ? 2 * row.rate() : row.rate();
    };
    std::int64_t sum = 0;
    for (const auto& row : rows) sum += rate(row);
    if (sum == 0) throw Refusal{BadRequest};
    std::int64_t rest = world.Draw(1, sum);
    const auto drawn = std::find_if(
        rows.begin(), rows.end(), [&](const auto& row) { return (rest -= rate(row)) <= 0 && rate(row) > 0; });
    state["nextRareCount"] = drawn->isbddrop() > 0 ? 0 : draws;
    return *drawn;
}

void TakePrice(Session& session, const Json& in, const DrawInfoEntity& info, Reply& out) {
    Json& player = session.Player();
    const bool isOnce = in["count"] == 1;
    if (Number(in, "isFree", 0, 1) == 1) {
        Json& state = StateOf(player, info.id());
        const std::int64_t now = session.world.Now();
        if (!isOnce || state["usedFreeCount"] >= info.freecount() || state["nextFreeTime"] > now) {
            throw Refusal{notFreeYet};
        }
        AddTo(state["usedFreeCount"], 1);
        state["nextFreeTime"] = now + info.freedrawtime();
    } else if (Number(in, "useItem", 0, 1) == 1) {
        const auto scrolls = Price(isOnce ? info.oncecostinfo() : info.tencostinfo());
        if (scrolls.empty()) throw Refusal{BadRequest};
        out.Take(player, {scrolls[0]});
    } else {
        out.Take(player, {{info.costitem(), isOnce ? info.oncecostnum() : info.tencostnum()}});
    }
}

// Gives a drawn reward. Heroes and artifacts are added to the player's at once, everything else goes into the
// bag. If he has the hero already, he gets fragments.
Json Give(Session& session, const DrawRewardEntity& drawn, std::vector<Item>& bag, Reply& out) {
    enum Kind { Plain = 0, New = 1, Fragments = 2 };
    Json& player = session.Player();
    const auto result = [&](Kind kind) {
        return Json{{"type", kind}, {"itemType", drawn.id()}, {"itemNum", drawn.num()}};
    };
    const auto item =
        Row<GameConfigItem>(session.world, [&](const auto& row) { return row.id() == drawn.id(); });
    if (item.type() == artifactItem) {
        Artifacts(player).push_back(NewArtifact(session.world, drawn.id()));
        UpdateArtifacts(out, Json::array({Artifacts(player).back()}));
        return result(Plain);
    }
    if (item.type() != heroItem) {
        AddItem(bag, {drawn.id(), drawn.num()});
        return result(Plain);
    }
    const HeroEntity hero =
        Row<GameConfigHero>(session.world, [&](const auto& row) { return row.id() == drawn.id(); });
    if (FindHero(player, hero.id())) {
        AddItem(bag, {hero.debrisid(), Setting(session.world, "heroDebrisTransCount").at(hero.quality())});
        return result(Fragments);
    }
    AddHero(session, hero, out);
    return result(New);
}

// Handles the draws of a page of the altar: its plain kind and the precious one after it. They are open from
// the level of a function on.
Handler Draws(int plainKind, int function) {
    return [=](Session& session, const Json& in, Reply& out) {
        Json& player = session.Player();
        const auto kind = Number(in, "drawType", plainKind, plainKind + 1);
        const auto count = Number(in, "count", 1, 10);
        const int level = Row<GameConfigFunction>(session.world, [&](const auto& row) {
                              return row.id() == function;
                          }).openlevel();
        if ((count != 1 && count != 10) || PlayerLevel(player, session.world) < level) {
            throw Refusal{BadRequest};
        }
        const auto info =
            Row<GameConfigDrawInfo>(session.world, [&](const auto& row) { return row.id() == kind; });
        TakePrice(session, in, info, out);

        Json results = Json::array();
        std::vector<Item> bag;
        for (int draw = 0; draw < count; ++draw) {
            const auto drawn = DrawOne(session.world, info, StateOf(player, kind));
            results.push_back(Give(session, drawn, bag, out));
        }
        if (!bag.empty()) out.Give(player, bag, false);
        out.times = count;
        if (kind == callOfKings) AddTo(player["callsOfKings"], count);
        const Json states = player["drawRewardBaseInfo"];
        out.Change(player, {{"drawRewardBaseInfo", states}});
        out.Push(NetCall::ON_CALL_ALTAR, results);
    };
}

// A new player's draws: each kind has a free one. The first call of kings is certain to bring a rare hero.
Json FirstDraws() {
    constexpr int kings = 2, callsForRare = 30;  // "mustRareCount" of that kind
    Json draws = Json::array();
    for (int kind = 1; kind <= 6; ++kind) {
        draws.push_back({{"id", kind},
                         {"nextFreeTime", 0},
                         {"usedFreeCount", 0},
                         {"nextRareCount", kind == kings ? callsForRare - 1 : 0}});
    }
    return draws;
}

}  // namespace

Json EndSummonDay(Session& session) {
    constexpr int kinds = 6;
    Json& player = session.Player();
    // Free draws are ready at once on a new day: a player who comes at the same hour each day would else be
    // too early.
    for (int kind = 1; kind <= kinds; ++kind) {
        StateOf(player, kind).update({{"usedFreeCount", 0}, {"nextFreeTime", 0}});
    }
    return {{"drawRewardBaseInfo", player["drawRewardBaseInfo"]}};
}

const AtFirst atFirst{{"drawRewardBaseInfo", FirstDraws()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_CALL_ALTAR, "drawType isFree count useItem") = Draws(1, 13);
    on(NetProtocol::ON_MAKE_ALTAR, "drawType isFree count useItem") = Draws(3, 117);
    on(NetProtocol::ON_ARITFACT_ALTAR, "drawType isFree count useItem") = Draws(5, 120);
});

}  // namespace lordward::server
