/*
 * Wakes the hallows of camps, raises their levels, and purifies their attributes by chance. Each
 * hallow is an entry in the player's holyDeviceInfo. The daily purifying changes the attributes at
 * once, while the dear ones store their result as "offered", which Keep or the next login settles.
 * Roll draws changes that are already cut to the limits, and they fit only the values they were
 * drawn for, so an offer must go when the attributes change otherwise.
 */
#include <algorithm>

#include "game_config_holy_device.pb.h"
#include "game_config_holy_device_level.pb.h"
#include "net/codes/heroes.h"
#include "net/codes/powers.h"
#include "server/hero_growth.h"
#include "server/requests/powers/powers.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int purifiesADay = 5;                       // the settings "dailyPurifyCount",
constexpr int smallestBatch = 5, largestBatch = 999;  // "batchRefiningMinTimes" and "…MaxTimes"
constexpr int mostSteps = 40;                         // an attribute ends at so many times its step

HolyDeviceEntity HallowRow(const Session& session, const Json& in) {
    const auto camp = Number(in, "camp", 1, 1 << 30);
    return Row<GameConfigHolyDevice>(session.world, [&](const auto& row) { return row.camp() == camp; });
}

Json* Find(Session& session, int camp) { return FindBy(session.Player()["holyDeviceInfo"], "camp", camp); }

Json& Hallow(Session& session, const Json& in) {
    Json* hallow = Find(session, HallowRow(session, in).camp());
    if (!hallow) throw Refusal{BadRequest};
    return *hallow;
}

void Awake(Session& session, const Json& in, Reply& out) {
    const HolyDeviceEntity row = HallowRow(session, in);
    if (Find(session, row.camp()) || CampOf(session, row.camp()).heroes < row.unlockherocount()) {
        throw Refusal{BadRequest};
    }
    // Each attribute starts at one step, out of the forty it can reach.
    Json attributes = Json::array();
    for (const auto& step : row.dailypurifyprop())
        attributes.push_back({{"attr", step.attr()}, {"value", step.value()}});
    session.Player()["holyDeviceInfo"].push_back(
        {{"camp", row.camp()}, {"level", 1}, {"purifyCount", 0}, {"extraBattleProp", attributes}});
    out.Push(NetCall::UPDATE_PYX, session.Player()["holyDeviceInfo"].back());
}

void LevelUp(Session& session, const Json& in, Reply& out) {
    Json& hallow = Hallow(session, in);
    const auto level = Number(in, "level", 1, 1000);
    const auto row = Row<GameConfigHolyDeviceLevel>(session.world, [&](const auto& next) {
        return next.camp() == hallow["camp"] && next.level() == level;
    });
    // The request names the level to reach, which has to be the very next one. It takes no items,
    // just enough stars among the camp's heroes.
    if (hallow["level"] != level - 1) throw Refusal{BadRequest};
    if (CampOf(session, row.camp()).stars < row.herostars()) throw Refusal{TooFewStars};
    hallow["level"] = level;
    out.Push(NetCall::UPDATE_PYX, hallow);
}

double ValueOf(const Json& hallow, int attribute) {
    for (const Json& entry : hallow["extraBattleProp"]) {
        if (entry["attr"] == attribute) return entry["value"];
    }
    return 0;
}

// A step of 2 ends at 80.
double HighestOf(const BaseEntity::AddBattleProp& step) {
    return static_cast<double>(step.value()) * mostSteps;
}

// Whether purifying can't raise an attribute any more; without a target, whether it can raise none.
bool IsFull(const Json& hallow, const HolyDeviceEntity& row, std::int64_t target = 0) {
    const auto& steps = row.dailypurifyprop();
    return std::all_of(steps.begin(), steps.end(), [&](const auto& step) {
        // Values are sums of many fractions and may end a hair below the limit; without this
        // margin such an attribute would never count as full. A target that the row doesn't have
        // skips every step, so it counts as full, too.
        constexpr double rounding = 0.001;
        return (target != 0 && target != step.attr()) ||
               ValueOf(hallow, step.attr()) > HighestOf(step) - rounding;
    });
}

// Draws how much each attribute changes. It rises more often than it falls, and stays within its limits.
Json Roll(Session& session, const HolyDeviceEntity& row, const Json& hallow) {
    Json changes = Json::array();
    for (const auto& step : row.dailypurifyprop()) {
        const double value = ValueOf(hallow, step.attr());
        // With a step of 2, a draw of 5 means a change of 1.
        const double change =
            static_cast<double>(step.value()) * static_cast<double>(session.world.Draw(-6, 10)) / 10;
        // What is returned is the change after clamping: at 79.5 out of 80, a change of 1 becomes
        // 0.5. The order follows the row's steps, which Worth relies on.
        const double next = std::clamp(value + change, 0.0, HighestOf(step));
        changes.push_back({{"attr", step.attr()}, {"value", next - value}});
    }
    return changes;
}

// Adds by attribute, not by place. Empty changes are of use, too: they just renew `isFull`.
void Apply(Json& hallow, const HolyDeviceEntity& row, const Json& changes) {
    for (const Json& change : changes) {
        for (Json& entry : hallow["extraBattleProp"]) {
            if (entry["attr"] == change["attr"])
                entry["value"] = entry["value"].get<double>() + change["value"].get<double>();
        }
    }
    hallow["isFull"] = IsFull(hallow, row);
}

void Purify(Session& session, const Json& in, Reply& out) {
    const HolyDeviceEntity row = HallowRow(session, in);
    Json& hallow = Hallow(session, in);
    if (hallow["purifyCount"] >= purifiesADay) throw Refusal{DailyLimit};
    if (IsFull(hallow, row)) throw Refusal{AtItsHighest};
    out.Take(session.Player(), Price(row.dailypurifycost()));
    AddTo(hallow["purifyCount"], 1);
    // A waiting offer was drawn for the old values; kept after this, it could carry an attribute
    // past its limits.
    hallow.erase("offered");
    Apply(hallow, row, Roll(session, row, hallow));
    out.Push(NetCall::UPDATE_PYX, hallow);
}

// Offers a result, which takes effect when the player keeps it. A new result replaces it; with
// `isKeptAtLogin`, the next login keeps it.
void Offer(Json& hallow, const Json& changes, bool isKeptAtLogin, Reply& out) {
    hallow["offered"] = changes;
    hallow["isKeptAtLogin"] = isKeptAtLogin;
    out.Push(NetCall::TRANS_PYX, changes);
}

void PurifyDeeply(Session& session, const Json& in, Reply& out) {
    const HolyDeviceEntity row = HallowRow(session, in);
    Json& hallow = Hallow(session, in);
    if (IsFull(hallow, row)) throw Refusal{AtItsHighest};
    out.Take(session.Player(), Price(row.highpurifycost()));
    Offer(hallow, Roll(session, row, hallow), false, out);
}

// The value of a result: the change of one attribute, or the sum of all, which is about its battle power.
double Worth(const Json& changes, const HolyDeviceEntity& row, std::int64_t target) {
    // Counts in steps, so that attributes of different size compare: +1 at a step of 2 and -3 at a
    // step of 10 make 0.5 - 0.3 = 0.2.
    double worth = 0;
    for (int i = 0; i < row.dailypurifyprop_size(); ++i) {
        const auto& step = row.dailypurifyprop(i);
        if (target == 0 || target == step.attr()) {
            worth += changes.at(static_cast<std::size_t>(i))["value"].get<double>() /
                     static_cast<double>(step.value());
        }
    }
    return worth;
}

// Purifies as a player would one by one: he keeps each result that helps, and stops paying once nothing can
// be raised any more.
void PurifyMany(Session& session, const Json& in, Reply& out) {
    const HolyDeviceEntity row = HallowRow(session, in);
    Json& hallow = Hallow(session, in);
    const auto count = Number(in, "count", smallestBatch, largestBatch),
               target = Number(in, "targetProp", 0, 1000);
    if (IsFull(hallow, row, target)) throw Refusal{AtItsHighest};
    // Works on a copy, since the hallow itself may change only once the player keeps the result.
    Json reached = hallow;
    std::int64_t helped = 0, made = 0;
    for (; made < count && !IsFull(reached, row, target); ++made) {
        const Json changes = Roll(session, row, reached);
        // The result is dropped but still counts in `made`, so it is paid for like the others.
        if (Worth(changes, row, target) <= 0) continue;
        Apply(reached, row, changes);
        ++helped;
    }
    // The price is known only now, as the loop may have ended early. It is taken before anything
    // is offered.
    std::vector<Item> price = Price(row.highpurifycost());
    for (Item& cost : price) cost.num *= made;
    out.Take(session.Player(), price);
    Json sum = Json::array();
    for (const auto& step : row.dailypurifyprop()) {
        // The difference from start to end, so that Keep can add it in one step.
        const double change = ValueOf(reached, step.attr()) - ValueOf(hallow, step.attr());
        sum.push_back({{"attr", step.attr()}, {"value", change}});
    }
    hallow["success"] = helped;
    out.Push(NetCall::UPDATE_PYX, hallow);
    // With a target the other attributes may have fallen, so the whole can be a loss although each
    // kept draw helped the target. Then the login lets it lapse.
    Offer(hallow, sum, Worth(sum, row, 0) > 0, out);
}

void Keep(Session& session, const Json& in, Reply& out) {
    Json& hallow = Hallow(session, in);
    if (!hallow.contains("offered")) throw Refusal{BadRequest};
    Apply(hallow, HallowRow(session, in), hallow["offered"]);
    // Without this the same result could be kept twice.
    hallow.erase("offered");
    out.Push(NetCall::UPDATE_PYX, hallow);
}

}  // namespace

void KeepWaitingHallows(Session& session) {
    for (const auto& row : Rows<GameConfigHolyDevice>(session.world).root()) {
        Json* hallow = Find(session, row.camp());
        if (!hallow) continue;
        const bool isKept = hallow->contains("offered") && hallow->value("isKeptAtLogin", false);
        // Applied even if nothing is kept, because that sets `isFull` anew in saves that lack it.
        Apply(*hallow, row, isKept ? hallow->at("offered") : Json::array());
        hallow->erase("offered");
    }
}

void RestHallows(Json& player) {
    for (Json& hallow : player["holyDeviceInfo"]) hallow["purifyCount"] = 0;
}

const AtFirst atFirst{{"holyDeviceInfo", Json::array()}};

// The two requests that just offer a result go without Strengthening, as they leave the attributes
// alone until Keep.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::HOLY_DEVICE_SEAL_REMOVE, "camp", WndType::Pyx) = Strengthening(Awake);
    on(NetProtocol::HOLY_DEVICE_ADD_LEVEL, "camp level") = Strengthening(LevelUp);
    on(NetProtocol::HOLY_DEVICE_SUPER_TRANS, "camp") = PurifyDeeply;
    on(NetProtocol::HOLY_DEVICE_NOR_TRANS, "camp") = Strengthening(Purify);
    on(NetProtocol::HOLY_DEVICE_SAVE_RESULT, "camp") = Strengthening(Keep);
    on(NetProtocol::HOLY_DEVICE_BATCH_CLEAR, "camp targetProp count") = PurifyMany;
});

}  // namespace lordward::server
