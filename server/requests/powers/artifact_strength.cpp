/*
 * Raises the level of an artifact, by an attempt that costs a point and a price and can fail, or
 * by an amulet. TryNextLevel chooses the way, LevelByAmulet or Attempt works out the level, and
 * only then is it written back, cut to the artifact's limit. Points grow back with time but no
 * timer runs: Points works out the growth whenever they are asked for, so every use must go
 * through it.
 */
#include <algorithm>

#include "game_config_artifact_amulet.pb.h"
#include "net/codes/powers.h"
#include "server/hero_growth.h"
#include "server/powers/artifacts.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr std::int64_t mostPoints = 20;     // the settings "maxArtifactStrengthenPoint",
constexpr std::int64_t pointSeconds = 300;  // "autoRecoverSpeedInfo_10046",
constexpr Item pointPrice = {10000, 30};    // "artifactStrengthenPointBuyInfo",
constexpr std::int64_t pointsBought = 10;
constexpr int charmThousandths = 250;                        // "artifactLuckyCharmRate"
const std::vector<Item> price = {{10001, 500}, {11003, 1}};  // and "artifactStrengthenBaseCost"
enum Amulet { SetsLevel = 1, MovesLevel = 2, KeepsLevel = 3 };

// Adds the points that have grown back by now.
Json& Points(Session& session) {
    const std::int64_t now = session.world.Now();
    Json& points = session.Player()["artifactPoints"];
    if (points.is_null()) points = {{"pointNum", mostPoints}, {"beginRecoveryTime", now}};
    const std::int64_t count = points["pointNum"], begin = points["beginRecoveryTime"];
    const std::int64_t grown = std::max<std::int64_t>((now - begin) / pointSeconds, 0);
    if (count >= mostPoints) {
        // Full points do not save up time. Attempt calls Points just before it spends one, so the
        // wait starts there. Bought points above 20 stay.
        points["beginRecoveryTime"] = now;
    } else {
        // Only whole steps of 300 seconds are used up: from 15 points and 700 seconds come 17
        // points, and the remaining 100 seconds count towards the next.
        points["pointNum"] = std::min(count + grown, mostPoints);
        points["beginRecoveryTime"] = begin + grown * pointSeconds;
    }
    return points;
}

void SendPoints(Session& session, const Json&, Reply& out) {
    out.Push(NetCall::ON_ARTIFACT_STRENGTH_POINT, Points(session));
}

void BuyPoints(Session& session, const Json&, Reply& out) {
    Json& points = Points(session);
    out.Take(session.Player(), {pointPrice});
    // Not cut to mostPoints: 15 become 25, and nothing grows back until fewer than 20 are left.
    AddTo(points["pointNum"], pointsBought);
    out.Push(NetCall::ON_ARTIFACT_STRENGTH_POINT, points);
}

// The new level by an amulet: one kind sets it, another moves it at random. Refuses amulets of other kinds.
std::int64_t LevelByAmulet(World& world, const ArtifactAmuletEntity& amulet, std::int64_t level) {
    // An amulet that sets level 10 lifts a 7; at 10 or above it falls through to the refusal
    // below.
    if (amulet.type() == SetsLevel && level < amulet.uplevel()) return amulet.uplevel();
    if (amulet.type() != MovesLevel || level < amulet.levelmin() || level >= amulet.levelmax()) {
        throw Refusal{BadRequest};
    }
    return std::max<std::int64_t>(level + world.Draw(-2, 4), 0);
}

// One attempt to reach the next level, for a point and the price.
std::int64_t Attempt(Session& session, const Json& artifact, bool hasCharms, bool isKept, Reply& out) {
    Json& player = session.Player();
    const std::int64_t level = artifact["level"];
    // The next level's row has the chance and the charms, the present one's how far a failure
    // throws back.
    const auto now = ArtifactLevel(session.world, level), next = ArtifactLevel(session.world, level + 1);
    Json& points = Points(session);
    if (points["pointNum"] < 1) throw Refusal{NotEnoughItems};
    AddTo(points["pointNum"], -1);
    out.Push(NetCall::ON_ARTIFACT_STRENGTH_POINT, points);
    out.Take(player, Scaled(session.world, artifact, price, level + 1));
    double chance = next.successrate();
    if (hasCharms) {
        out.Take(player, {{LuckyCharm, next.maxluckycharmnum()}});
        // A quarter more of the chance itself, not 250 added to it: 400 becomes 500.
        chance += chance * charmThousandths / 1000;
    }
    if (session.world.IsLucky(chance)) return level + 1;
    if (isKept) return level;
    return std::max<std::int64_t>(level - session.world.Draw(now.faildeclinemin(), now.faildeclinemax()), 0);
}

void TryNextLevel(Session& session, const Json& in, Reply& out) {
    Json& artifact = Artifact(session.Player(), Text(in, "uuid"));
    const std::int64_t level = artifact["level"], most = artifact["maxLevel"];
    const auto amuletId = Number(in, "amuletId", 0, 1 << 30);
    if (most > 0 && level >= most) throw Refusal{BadRequest};
    ArtifactAmuletEntity amulet;
    if (amuletId > 0) {
        amulet = Row<GameConfigArtifactAmulet>(session.world,
                                               [&](const auto& row) { return row.id() == amuletId; });
        out.Take(session.Player(), {{amuletId, 1}});
    }
    // Without an amulet the empty row has type 0, so nothing is kept.
    const bool isKept = amulet.type() == KeepsLevel;
    // For this kind levelmin is the highest level it works at.
    if (isKept && level > amulet.levelmin()) throw Refusal{BadRequest};
    // Amulets that set or move the level need neither a point nor the price.
    const std::int64_t reached =
        amuletId > 0 && !isKept ? LevelByAmulet(session.world, amulet, level)
                                : Attempt(session, artifact, Number(in, "luckyNum", 0, 1) == 1, isKept, out);
    // A maxLevel of 0 sets no limit; with one of 15, a move from 14 to 18 ends at 15.
    SetLevel(session.world, artifact, most > 0 ? std::min(reached, most) : reached);
    UpdateArtifacts(out, Json::array({artifact}));
}

}  // namespace

const AtFirst atFirst([](const World& world) -> Json {
    return {
        {"artifactPoints", {{"pointNum", 20}, {"beginRecoveryTime", world.Now()}}},
    };
});

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_ARTIFACT_STRENGTH, "uuid:text luckyNum amuletId") = Strengthening(TryNextLevel);
    on(NetProtocol::ON_ARTIFACT_BUY_POINT) = BuyPoints;
    on(NetProtocol::ON_ARTIFACT_STRENGTH_POINT) = SendPoints;
});

}  // namespace lordward::server
