/*
 * Runs a climb from storey to storey. Challenge starts a battle and notes it in towerFight, End
 * receives the outcome, and Pass moves the player up, adds stars and may offer bonuses. While an
 * offer is open, Challenge and Sweep are refused until ChooseBuffs or Reset sets the status back
 * to Climb. Chosen bonuses gather in buffProp and strengthen the heroes in later fights. Reset
 * begins a new climb but keeps the best results, from which Sweep knows the storeys it may pass
 * without a fight.
 */
#include <algorithm>

#include "game_config_magic_tower.pb.h"
#include "game_config_magic_tower_buff.pb.h"
#include "net/codes/campaign.h"
#include "pvp/pvp_constants.h"
#include "server/line_ups.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// These numbers are saved as the status and sent with the tower, so changing them would change the
// meaning of saved players.
enum TowerState { Climb = 1, ChooseBuff = 2 };
constexpr int allStars = 3;  // of a storey

Json& Tower(Json& player) { return player["magicTowerInfo"]; }
std::int64_t Storey(Json& player) { return Tower(player)["curStorey"]; }

// Sends the whole tower entry, so a handler can change it in several places first and tell the
// client once at the end.
void Tell(Json& player, Reply& out) {
    const Json tower = Tower(player);
    out.Change(player, {{"magicTowerInfo", tower}});
}

void Change(Json& player, const Json& changes, Reply& out) {
    Tower(player).update(changes);
    Tell(player, out);
}

// One row for each storey and level. The row of level 1 also holds what counts for the storey as a
// whole: the first reward, the box and whether a bonus is offered.
MagicTowerEntity RowOf(const World& world, std::int64_t storey, std::int64_t level) {
    return Row<GameConfigMagicTower>(
        world, [&](const auto& row) { return row.storey() == storey && row.level() == level; });
}

// Adds the bonuses chosen during the climb: percentages for health and attack, amounts for all others.
void Strengthen(Json& hero, const Json& bonuses) {
    constexpr int maxHp = 1, attack = 2, maxHpShare = 101, attackShare = 102;
    // Bonuses work one after another, so their order counts: health of 1000 with 200 added and
    // then 10 percent gives 1320, the other way round 1300.
    for (const Json& bonus : bonuses) {
        const int kind = bonus["attr"];
        const double value = bonus["value"];
        const int attribute = kind == maxHpShare ? maxHp : kind == attackShare ? attack : kind;
        for (Json& known : hero["battleProp"]) {
            // A bonus for an attribute that the hero does not have changes nothing.
            if (known["attr"] != attribute) continue;
            const double base = known["value"];
            known["value"] = attribute == kind ? base + value : base * (1 + value / 100);
        }
    }
}

void Challenge(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const std::int64_t storey = Number(in, "storey", 1, 1000), level = Number(in, "level", 1, 3);
    // Only the storey the player stands on may be fought, at any of its three levels, and not
    // while a bonus waits to be chosen.
    if (storey != Storey(player) || Tower(player)["status"] == ChooseBuff) throw Refusal{BadRequest};
    const MagicTowerEntity row = RowOf(session.world, storey, level);
    Json attacker = PvpPlayer(player, NeededLineUp(player, PvpPlayId::MagicTower), session.world);
    // Changes only the heroes prepared for this battle; the player's own heroes keep their values.
    for (Json& hero : attacker["teamHeros"]) Strengthen(hero, Tower(player)["buffProp"]);
    const Person guard = {"tower", "Tower", 2, 80000, row.mainhero(), 0, 0, "", true, {}};
    const Json defender = PvpPlayer(guard, session.world, OnRoads(Json::parse(row.heroes())));
    SendPvpBattle(player, PvpPlayId::MagicTower, Json::array({attacker}), Json::array({defender}), out);
    // End reads the storey and level from here, since the outcome it receives does not name them.
    player["towerFight"] = {{"storey", storey}, {"level", level}};
}

// The last storey up to which all were won with all stars.
std::int64_t FullStarStorey(const Json& stars) {
    // Stops at the first storey that is missing or has fewer stars: with 3, 3, 2 and 3 stars the
    // answer is 2.
    std::int64_t storey = 0;
    while (stars.value(std::to_string(storey + 1), 0) >= allStars) ++storey;
    return storey;
}

// Takes the player past a storey. He gets its stars to spend, and perhaps a bonus to choose.
void Pass(World& world, Json& player, const MagicTowerEntity& row, bool isSwept) {
    constexpr int offerCount = 3;
    Json& tower = Tower(player);
    const auto number = [&tower](const char* key) { return tower[key].get<std::int64_t>(); };
    tower.update({{"curStorey", row.storey() + 1},
                  {"curStars", number("curStars") + row.star()},
                  {"stars", number("stars") + row.star()}});
    tower["maxStorey"] = std::max<std::int64_t>(number("maxStorey"), row.storey());
    // Comes after the update above, because it compares with the stars that already include this
    // storey.
    tower["maxStars"] = std::max(number("maxStars"), number("curStars"));
    Json& best = tower["storeyInfo"][std::to_string(row.storey())];
    // A worse victory in a later climb does not lower the stars of a storey. FullStarStorey reads
    // this entry next, so it has to be written first.
    best = std::max(best.is_null() ? 0 : best.get<int>(), row.star());
    tower["fullStarStorey"] = FullStarStorey(tower["storeyInfo"]);
    const auto isNext = [&](const auto& next) { return next.storey() == row.storey() + 1; };
    if (!FindRow<GameConfigMagicTower>(world, isNext)) {  // no fight is left that a bonus could help
        tower.update({{"chooseBuff", Json::array()}, {"status", Climb}});
        return;
    }
    if (RowOf(world, row.storey(), 1).isbuff() == 0) return;
    Json offer = Json::array();
    const auto& buffs = Rows<GameConfigMagicTowerBuff>(world).root();
    // Offers one bonus at random for each price from 1 to 3 stars, cheapest first, and leaves out
    // a price that no bonus has.
    for (int cost = 1; cost <= offerCount && !buffs.empty(); ++cost) {
        std::vector<int> ids;
        for (const auto& buff : buffs) {
            if (buff.starcost() == cost) ids.push_back(buff.id());
        }
        if (!ids.empty()) offer.push_back(world.OneOf(ids));
    }
    // Added to the list rather than replacing it, since a sweep can pass several storeys that each
    // offer a bonus.
    tower["chooseBuff"].push_back({{"storey", row.storey()}, {"buffs", offer}});
    tower.update({{"status", ChooseBuff}, {"isSweep", isSwept ? 1 : 0}});
}

void End(Session& session, const Json&, bool isWin, Reply& out) {
    Json& player = session.Player();
    const Json fight = player["towerFight"];
    // Cleared after a defeat as well, so one challenge counts for one outcome at most.
    player["towerFight"] = nullptr;
    if (!isWin || fight.is_null()) return;
    const MagicTowerEntity row = RowOf(session.world, fight["storey"], fight["level"]);
    std::vector<Item> won = Price(row.rewardinfo());
    // Has to come before Pass, which raises maxStorey; afterwards the storey would no longer look
    // new and its first reward would be left out.
    if (Tower(player)["maxStorey"] < row.storey()) {
        for (const Item& item : Price(RowOf(session.world, row.storey(), 1).firstrewardinfo()))
            AddItem(won, item);
    }
    out.Give(player, won, false);
    Tower(player)["chooseBuff"] = Json::array();
    Pass(session.world, player, row, false);
    Tell(player, out);
}

void Sweep(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const std::int64_t last = Tower(player)["fullStarStorey"];
    if (Storey(player) > last || Tower(player)["status"] == ChooseBuff) throw Refusal{BadRequest};
    std::vector<Item> won;
    Tower(player)["chooseBuff"] = Json::array();
    // Each Pass raises the storey by one, which ends the loop. An offer on the way does not stop
    // it; the choices are made together afterwards. With two full storeys, a sweep from the first
    // ends on storey 3 with 6 stars.
    while (Storey(player) <= last) {
        // Pays the reward of the highest level, since only storeys won with all stars are swept.
        const MagicTowerEntity row = RowOf(session.world, Storey(player), allStars);
        for (const Item& item : Price(row.rewardinfo())) AddItem(won, item);
        Pass(session.world, player, row, true);
    }
    out.Give(player, won);
    Tell(player, out);
}

void Reset(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const int used = player["magicTowerResetCount"];
    if (used >= NumberSetting(session.world, "magicTowerDefaultResetCount")) throw Refusal{DailyLimit};
    out.Change(player, {{"magicTowerResetCount", used + 1}});
    // Keys not named here stay: the best storey and stars, the stars of each storey and the opened
    // boxes. That is why first rewards and boxes are not paid again in a new climb.
    Change(player,
           {{"curStorey", 1},
            {"curStars", 0},
            {"stars", 0},
            {"status", Climb},
            {"buffProp", Json::array()},
            {"chooseBuff", Json::array()}},
           out);
}

// Takes the player's choices: one bonus for each storey, or none.
void ChooseBuffs(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    Json& tower = Tower(player);
    std::int64_t left = tower["stars"];
    // A copy from which used offers are struck, so a second choice for the same storey finds
    // nothing and is refused.
    Json offers = tower["chooseBuff"];
    for (const Json& choice : in.at("buffInfos")) {
        const auto offer = std::find_if(offers.begin(), offers.end(), [&](const Json& each) {
            return each["storey"] == choice.at("storey") && Holds(each["buffs"], choice.at("buffId"));
        });
        if (offer == offers.end()) throw Refusal{BadRequest};
        offers.erase(offer);
        const auto buff = Row<GameConfigMagicTowerBuff>(
            session.world, [&](const auto& row) { return row.id() == choice["buffId"]; });
        // Each choice is paid from what the ones before it left: of 5 stars, a bonus for 3 leaves
        // 2, and another for 3 is then refused.
        left -= buff.starcost();
        if (left < 0) throw Refusal{TooFewStars};
        // Bonuses of the same kind share one entry and their values add up.
        Json& bonus = EntryOf(tower["buffProp"], {{"attr", buff.attrtype()}}, {{"value", 0}});
        AddTo(bonus["value"], buff.attrvalue());
    }
    // Drops the offers that were not taken. An empty list of choices is therefore a way to go on
    // without spending stars.
    Change(player, {{"stars", left}, {"status", Climb}, {"chooseBuff", Json::array()}}, out);
}

void PayBox(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const std::int64_t storey = Number(in, "storey", 1, 1000);
    Json& opened = Tower(player)["firstWinRecvInfo"];
    if (std::find(opened.begin(), opened.end(), storey) != opened.end()) throw Refusal{AlreadyReceived};
    // The storey must have been passed in the present climb: on storey 4 the boxes of 1 to 3 can
    // be opened, and after a reset they must be reached again.
    if (storey >= Storey(player)) throw Refusal{BadRequest};
    opened.push_back(storey);
    out.Give(player, Price(RowOf(session.world, storey, 1).boxrewardinfo()));
    Tell(player, out);
}

}  // namespace

// curStorey is the storey to fight next and so begins at 1, while maxStorey is the highest one won
// and begins at 0.
const AtFirst atFirst{{"magicTowerInfo",
                       {{"curStorey", 1},
                        {"curStars", 0},
                        {"maxStorey", 0},
                        {"maxStars", 0},
                        {"storeyInfo", Json::object()},
                        {"fullStarStorey", 0},
                        {"status", Climb},
                        {"stars", 0},
                        {"isSweep", 0},
                        {"buffProp", Json::array()},
                        {"chooseBuff", Json::array()},
                        {"firstWinRecvInfo", Json::array()}}},
                      {"towerFight", nullptr}};
// Kept outside the tower entry, so a new day restores the resets without touching the climb.
const EachDay eachDay{{"magicTowerResetCount", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::MAGIC_TOWER_CHALLENGE, "storey level", WndType::MagicTower) = Challenge;
    on(NetProtocol::MAGIC_TOWER_SWEEP) = Sweep;
    on(NetProtocol::MAGIC_TOWER_RESET) = Reset;
    on(NetProtocol::MAGIC_TOWER_CHOOSE_BUFF, "buffInfos:list") = ChooseBuffs;
    on(NetProtocol::MAGIC_TOWER_REWARD_BOX, "storey") = PayBox;
    // End answers no request of its own; it is called when a battle of this kind is over.
    OnPvpBattleEnd(PvpPlayId::MagicTower, End);
});

}  // namespace lordward::server
