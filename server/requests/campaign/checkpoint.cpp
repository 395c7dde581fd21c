/*
 * Runs the random maps, whose battles are paid for with vitality. Start takes the vitality and
 * remembers how many times the rewards count; End pays by the share of monsters slain and moves
 * the player on after a full clear. The present map is in randomCheckpoint and the furthest
 * cleared one in checkpointReached, which limits the maps that ChangeMap may draw. Beside the
 * battles, a player can open or exchange a box, and regain vitality by buying it or by waiting.
 */
#include <algorithm>
#include <cmath>

#include "game_config_random_checkpoint_box.pb.h"
#include "game_config_random_checkpoint_wave.pb.h"
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/codes/player.h"
#include "publishing/videos/gg_type.h"
#include "server/requests/campaign/campaign.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

Item ItemOf(const Json& cost) { return {cost.at("type"), cost.at("num")}; }

// Takes the price that a setting names as a list with one entry.
void Pay(Session& session, const char* setting, Reply& out) {
    out.Take(session.Player(), {ItemOf(Setting(session.world, setting).at(0))});
}

// A map with its difficulty. The further down the list, the stronger its monsters and the higher its rewards.
// Monsters grow with the square of their level, but heroes don't: from the middle levels on, the monsters'
// level falls more and more behind the player's.
Json MapOf(const Session& session, int id) {
    constexpr int middle = 30;
    // Half the levels above 30, rounded down. At level 41 that is 5, so map 12 has a difficulty of
    // 210 and monsters at 12 / 6 - 5 = -3 levels from the player's. Up to level 31 nothing is
    // taken off.
    const int behind = std::max(PlayerLevel(session.Player(), session.world) - middle, 0) / 2;
    return {{"id", id}, {"difficulty", 90 + 10 * id}, {"monsterDeltaLevel", id / 6 - behind}};
}

// The map after this one; 0 after the last and best map.
int MapAfter(const World& world, int id) {
    const auto* map =
        FindRow<GameConfigRandomCheckpointWave>(world, [id](const auto& row) { return row.id() == id; });
    // An id that the table doesn't have also gives 0. That covers a player who has cleared nothing
    // yet and asks with 0.
    return map ? map->nextid() : 0;
}

// Draws another map than the present one, up to the map after the furthest that was cleared.
void ChangeMap(Session& session, const Json&, Reply& out) {
    constexpr int isBest = 2401;
    Json& player = session.Player();
    const int now = player["randomCheckpoint"]["id"];
    const int reached = player.value("checkpointReached", 0), next = MapAfter(session.world, reached);
    // Refuses only a player who stands on the last map and has cleared it, and does so before the
    // price is taken.
    if (now == reached && next == 0) throw Refusal{isBest};
    Pay(session, "randomCheckpointRefreshCost", out);
    // At least 2, so that there is another map to draw even before the first clear.
    const std::int64_t furthest = std::max(next > 0 ? next : reached, 2);
    // Draws from one number fewer than there are maps and then skips the present one, so each
    // other map is equally likely without drawing again. With map 3 present and 6 the furthest, 1
    // and 2 stay as they are, while 3, 4 and 5 become 4, 5 and 6.
    std::int64_t id = session.world.Draw(1, furthest - 1);
    if (id >= now) ++id;
    out.Change(player, {{"randomCheckpoint", MapOf(session, static_cast<int>(std::min(id, furthest)))}});
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const std::int64_t cost = Number(in, "costEnergy", 1, 1 << 20);
    const Json plans = Setting(session.world, "randomCheckpointEnergyPlan");
    // The cost must be the energy of one of the plans in the settings. The multiple for the
    // rewards comes from that plan, not from the client.
    const Json* plan = FindBy(plans, "energy", cost);
    if (!plan) throw Refusal{BadRequest};
    // The team is read before the vitality is taken, so a team that is refused costs nothing.
    const Json team = ReadTeam(session.Player(), in.at("teamInfo"));
    out.Take(player, {{Vitality, cost}});
    player["checkpointBattle"] = {{"battleId", BeginBattle(player, team, out)},
                                  {"multiple", (*plan)["multiple"]}};
}

// Pays all tasks that were fulfilled. A player who has slain all monsters goes on to the next map.
void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto percent = Number(in.at("damageInfo"), "killPercent", 0, 10000);
    // Must be read before the battle is cleared below. A multiple of 2 at difficulty 130 gives
    // 2.6, and a task worth 15 then pays 39.
    const double factor = player["checkpointBattle"]["multiple"].get<double>() *
                          player["randomCheckpoint"]["difficulty"].get<double>() / 100;
    player["checkpointBattle"] = nullptr;
    player["filmBattle"] = GGType::Random;
    std::vector<Item> won;
    for (const Json& task : Setting(session.world, "randomCheckpointTask")) {
        // Tasks add up: with conditions of 30, 60 and 100, a result of 75 pays the first two.
        if (percent < task.at("condition").get<std::int64_t>()) continue;
        const Item item = ItemOf(task);
        AddItem(won, {item.type, std::llround(factor * static_cast<double>(item.num))});
    }
    out.Give(player, won, false);
    // Read before the map changes below, since the rest of the method is about the map that was
    // fought on.
    const int id = player["randomCheckpoint"]["id"];
    const int next = MapAfter(session.world, id);
    // Also done on the last map, where no next one follows; ChangeMap needs that to notice that
    // the best map is cleared. The maximum keeps a win on an easier map from lowering the mark.
    if (percent >= 100) player["checkpointReached"] = std::max(id, player.value("checkpointReached", 0));
    if (percent >= 100 && next > 0) out.Change(player, {{"randomCheckpoint", MapOf(session, next)}});
    out.Push(NetCall::ON_RANDOM_BATTLE_END_REWARD, {{"rewardInfo", RewardList(won)}});
}

void BuyVitality(Session& session, const Json& in, Reply& out) {
    // Called only for its check: one purchase for each request.
    Number(in, "buyCount", 1, 1);
    Json& player = session.Player();
    // Counts down from 3, and each day sets it back. At 0 the request is refused before anything
    // is paid.
    const int offers = player["vitalityOffers"];
    if (offers < 1) throw Refusal{DailyLimit};
    Pay(session, "randomCheckpointEnergyCost", out);
    out.Give(player, {{Vitality, NumberSetting(session.world, "randomCheckpointBuyCount")}});
    out.Change(player, {{"vitalityOffers", offers - 1}});
}

void NewBox(Session& session, Reply& out) {
    Json& player = session.Player();
    const auto& boxes = Rows<GameConfigRandomCheckpointBox>(session.world).root();
    const std::int64_t before = player["randomCheckPointBox"];
    // The present id is passed along so that the draw gives a different box.
    out.Change(player, {{"randomCheckPointBox", DrawOther(session.world, boxes, before)->id()}});
}

void OpenBox(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    // Found by the stored id and not by anything from the client. This must happen before NewBox,
    // which replaces that id.
    const auto box = Row<GameConfigRandomCheckpointBox>(
        session.world, [&](const auto& row) { return row.id() == player["randomCheckPointBox"]; });
    out.Take(player, Price(box.costinfo()));
    out.Give(player, Drops(session.world, box.dropid()));
    NewBox(session, out);
}

}  // namespace

// The difference in levels is stored with the map, so it goes stale when the player's level
// changes. This computes it again for the same map and sends nothing to the client.
void FitCheckpoint(Session& session) {
    Json& map = session.Player()["randomCheckpoint"];
    map = MapOf(session, map["id"]);
}

void GrowVitality(Session& session, Reply& out) {
    Json& player = session.Player();
    const Growth growth = {Vitality, NumberSetting(session.world, "randomCheckpointUpperLimitEnergy"),
                           std::max(NumberSetting(session.world, "autoRecoverSpeedInfo_10043"), 1)};
    const std::int64_t points = GrownPoints(player, growth, session.world.Now());
    // When nothing has grown, nothing is given, so frequent calls do no harm.
    if (points > 0) out.Give(player, {{Vitality, points}}, false);
}

// The first map has the values that MapOf gives for id 1 up to level 31. The furthest cleared map
// isn't set here, which is why it is read with 0 as its default.
const AtFirst atFirst{{"randomCheckpoint", {{"id", 1}, {"difficulty", 100}, {"monsterDeltaLevel", 0}}},
                      {"randomCheckPointBox", 1},
                      {"checkpointBattle", nullptr}};
const EachDay eachDay{{"vitalityOffers", 3}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_REFRESH_PASS) = ChangeMap;
    on(NetProtocol::ON_RANDOMPOINT_BATTLE_START, "teamInfo:list costEnergy", WndType::RandomCheckpoint) =
        Start;
    on(NetProtocol::ON_ADD_VITALITY, "buyCount") = BuyVitality;
    on(NetProtocol::ON_OPEN_BOX) = OpenBox;
    on(NetProtocol::ON_EXCHANGE_BOX) = [](Session& session, const Json&, Reply& out) {
        // An exchange has a price of its own. After opening a box, the next one comes without it.
        Pay(session, "randomCheckpointRefreshConsumption", out);
        NewBox(session, out);
    };
    // Battles between players end with the same request code.
    on.Share(
        NetProtocol::ON_SUBMIT_BATTLE_RESULT,
        [](const Session& session, const Json& in) {
            // Claims the shared request only if the id is that of the remembered battle. End
            // relies on this and reads the battle without testing it for null.
            const Json& battle = session.Player()["checkpointBattle"];
            return !battle.is_null() && battle["battleId"] == in.at("battleId");
        },
        End);
});

}  // namespace lordward::server
