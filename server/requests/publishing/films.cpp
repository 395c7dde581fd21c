// Films that players watch for a reward. They are counted by place and day, with a pause between two of them.
#include <algorithm>

#include "game_config_store_good.pb.h"
#include "game_config_trial_land.pb.h"
#include "net/codes/editions.h"
#include "publishing/videos/gg_type.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

std::string KeyOf(std::int64_t kind, std::int64_t id) {
    return std::to_string(kind) + "_" + std::to_string(id);
}

// Counts a film for a place; refuses it if there is none left today.
void Count(Session& session, const std::string& place, std::int64_t most, Reply& out) {
    // The counts are copied, changed and sent back whole, since Reply::Change replaces the entire
    // value of a key.
    Json counts = session.Player()["adCountInfo"];
    const int watched = counts.value(place, 0);
    // Compares the films before this one: with most at 5, the fifth film sees 4 and passes, while
    // the sixth sees 5 and is refused. A videoAdOpen of 0 refuses them at any count.
    if (NumberSetting(session.world, "videoAdOpen") == 0 || watched >= most) throw Refusal{DailyLimit};
    counts[place] = watched + 1;
    out.Change(session.Player(), {{"adCountInfo", counts}});
}

// Stores the time from which the next film is allowed, not the time of the last one; a film at
// exactly that second passes. These times aren't among the daily keys, so a pause runs on over
// midnight.
void Pause(Session& session, const std::string& place, Reply& out) {
    const std::int64_t now = session.world.Now();
    Json pauses = session.Player()["adCdTimeInfo"];
    if (pauses.value(place, std::int64_t{0}) > now) throw Refusal{BadRequest};
    pauses[place] = now + NumberSetting(session.world, "adVideoCdTime");
    out.Change(session.Player(), {{"adCdTimeInfo", pauses}});
}

// Pays for a film after a battle. Each battle with rewards brings this once.
void PayForBattle(Session& session, const Json& in, Reply& out) {
    const auto kind = Number(in, "trialType", 1, GGType::Trail - 1);
    // kind is at least 1, so the 0 that means no battle never matches. Setting filmBattle back to
    // 0 makes a second film for the same battle fail here.
    if (session.Player()["filmBattle"] != kind) throw Refusal{BadRequest};
    session.Player()["filmBattle"] = 0;
    const auto row =
        Row<GameConfigTrialLand>(session.world, [&](const auto& land) { return land.id() == kind; });
    // Without the underscore of KeyOf, this count stays apart from those of PayForPlace in the
    // same object.
    const std::string place = std::to_string(kind);
    Count(session, place, NumberSetting(session.world, "watchAdCount_" + place), out);
    out.Give(session.Player(), Price(row.adsextrareward()));
}

// The gift of a new server comes by the same request code, without a battle.
void PayFirstGift(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    if (player["isRecvBeginReward"] > 0) throw Refusal{AlreadyReceived};
    std::vector<Item> gift;
    for (const Json& reward : Setting(session.world, "openServerReward")) {
        gift.push_back({reward.at("type"), reward.at("num")});
    }
    out.Change(player, {{"isRecvBeginReward", 1}});
    out.Give(player, gift);
}

// Brings an end time forward by the setting, but not to before now. If the setting is 1800, an end
// in 3600 seconds moves to 1800 from now, and one in 600 seconds becomes now. What has already
// ended is refused, so no film is spent on it.
std::int64_t Sooner(const World& world, const Json& end) {
    if (end.get<std::int64_t>() <= world.Now()) throw Refusal{BadRequest};
    return std::max(end.get<std::int64_t>() - NumberSetting(world, "adSpeedupTime"), world.Now());
}

void HastenBox(Session& session, Reply& out) {
    Json& player = session.Player();
    out.Change(player, {{"pandoraTime", Sooner(session.world, player["pandoraTime"])},
                        {"pandoraId", player["pandoraId"]}});
}

void HastenTask(Session& session, std::int64_t id, Reply& out) {
    Json info = session.Player()["barTaskInfo"];
    // The task points into the copy, so the player's own list changes only when Change stores the
    // whole copy.
    Json* task = FindBy(info["taskList"], "taskId", id);
    if (!task) throw Refusal{BadRequest};
    (*task)["finishTime"] = Sooner(session.world, (*task)["finishTime"]);
    out.Change(session.Player(), {{"barTaskInfo", info}});
}

void GiveCoins(Session& session, const std::string& place, Reply& out) {
    const Json coins = Setting(session.world, "adReceiveCoinCount");
    // Count has already added this film, so the first one reads 1 and takes entry 0. Films beyond
    // the list's end keep paying its last entry: with three entries, the fifth film takes entry 2.
    const std::size_t watched = session.Player()["adCountInfo"].value(place, 1);
    out.Give(session.Player(), {{Coins, coins.at(std::min(watched, coins.size()) - 1)}});
}

void PayForPlace(Session& session, const Json& in, Reply& out) {
    constexpr int filmStore = 18;
    const auto kind = Number(in, "type", GGType::PandoraBox, GGType::ResSupply);
    const bool isOfMany = kind == GGType::PubTask || kind == GGType::VideoStore;
    // Types without several entries accept only the id 0. Otherwise a client could send a new id
    // each time and get a fresh count and pause for it.
    const auto id = Number(in, "id", 0, isOfMany ? 1 << 30 : 0);
    const std::string place = KeyOf(kind, id);
    Pause(session, place, out);
    if (kind == GGType::VideoStore) {
        const auto good = Row<GameConfigStoreGood>(
            session.world, [&](const auto& row) { return row.id() == id && row.type() == filmStore; });
        // Each good brings its own daily limit from its table row, not from a watchAdCount
        // setting.
        Count(session, place, good.limitbuycount(), out);
        return out.Give(session.Player(), {{good.rewardtype(), good.rewardnum()}});
    }
    // The limit belongs to the type but the count to the place, so each pub task may use the full
    // limit for itself.
    Count(session, place, NumberSetting(session.world, "watchAdCount_" + std::to_string(kind)), out);
    if (kind == GGType::PandoraBox) HastenBox(session, out);
    if (kind == GGType::PubTask) HastenTask(session, id, out);
    if (kind == GGType::ResSupply) GiveCoins(session, place, out);
}

}  // namespace

const AtFirst atFirst{
    {"isRecvBeginReward", 0},
    {"adCdTimeInfo", Json::object()},
    {"filmBattle", 0},  // the last battle with rewards, by the number of its film
};
const EachDay eachDay{{"adCountInfo", Json::object()}};

const Requests requests([](RequestTable& on) {
    // The trialType is optional because the table checks these fields before it looks at shared
    // handlers. If it were required, the request for the first gift would be refused.
    on(NetProtocol::ON_GET_A_D_EXTRA_REWARD, "trialType?") = PayForBattle;
    on.Share(
        NetProtocol::ON_GET_A_D_EXTRA_REWARD,
        [](const Session&, const Json& in) { return !in.contains("trialType"); }, PayFirstGift);
    on(NetProtocol::ON_OTHER_A_D, "type id") = PayForPlace;
});

}  // namespace lordward::server
