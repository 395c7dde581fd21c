#include "server/requests/arena/arena.h"

#include <algorithm>
#include <optional>

#include "game_config_arena_history_rush_rank.pb.h"
#include "game_config_permanent_activity.pb.h"
#include "game_config_rank_reward.pb.h"
#include "net/codes/arena.h"
#include "net/codes/player.h"
#include "publishing/videos/gg_type.h"
#include "pvp/pvp_constants.h"
#include "server/arena_ladder.h"
#include "server/challengers.h"
#include "server/line_ups.h"
#include "server/profile.h"
#include "server/requests/activities/activities.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

enum ArenaStatus { NoPurchase = 4402, NoFights = 4404 };
constexpr int play = PvpPlayId::Arena;
constexpr int rankReward = 3, teamRankReward = 14, bestRankReward = 101, dailyFights = 6;
constexpr std::size_t kept = 20;  // recorded battles

Json& Arena(const Session& session) { return session.Player()["arena"]; }
std::int64_t CountOf(const Json& object, const char* key) { return object.value(key, std::int64_t{0}); }

// The made-up player at a rank. If a real player holds the rank, it's the made-up one at the next rank below.
const Person* PersonAt(const std::vector<std::string>& ladder, std::int64_t rank) {
    const std::int64_t place = FreePlace(ladder, rank);
    return place <= std::ssize(ladder) ? FindPerson(ladder[std::size_t(place - 1)]) : nullptr;
}

// The rewards for reaching all ranks down to a player's best one, without those that he has claimed.
Json FirstVisits(const World& world, std::int64_t best, const Json& taken) {
    std::vector<Item> won;
    const auto rows = Rows<GameConfigArenaHistoryRushRank>(world);
    for (const auto& row : rows.root()) {
        if (best <= row.target()) AddItems(won, Price(row.rewardinfo()));
    }
    AddItems(won, ItemsIn(taken, -1));
    std::erase_if(won, [](const Item& item) { return item.num <= 0; });
    return RewardList(won);
}

// Gives a new player his rank, a little below the made-up players who are as strong as he is. He counts as
// having reached all ranks down to it.
void Enter(const Session& session) {
    Json& player = session.Player();
    if (player["currentArenaRank"] != 0) return;
    const std::vector<std::string> ladder = ArenaLadder(session);
    const std::int64_t wanted = PlaceByPower(PowerInArena(player), session.world) + 8;
    const std::int64_t rank = FreePlace(ladder, std::min(wanted, std::ssize(ladder) + 1));
    player["currentArenaRank"] = rank;
    player["arenaHistoryRankReward"]["top"] = rank;
    const Json none = Json::array();
    player["arenaHistoryRankRushReward"] = {{"top", rank},
                                            {"lastTop", rank},
                                            {"rewardInfo", FirstVisits(session.world, rank, none)},
                                            {"recvRewardInfo", none}};
}

std::int64_t FightsLeft(const Session& session) {
    return NumberSetting(session.world, "maxBattleCountOfArena") + CountOf(Arena(session), "bought") -
           CountOf(Arena(session), "fights");
}

// Four opponents, the best one last. They stand above the player, near ones more often than far ones, and
// change from time to time. If fewer than four stand above him, others from below join them.
Json Opponents(const Session& session) {
    const std::vector<std::string> ladder = ArenaLadder(session);
    const std::int64_t own = session.Player()["currentArenaRank"];
    Json ranks = Json::array();
    std::int64_t rank = own;
    constexpr std::int64_t offers = 4;
    for (std::int64_t i = 0; i < offers; ++i) {
        const std::int64_t step = session.world.Draw(1, 2 + own / 20);
        // Leaves enough ranks above for the opponents that are still to be chosen.
        rank = i < own - 1 ? std::min(rank - 1, std::max(offers - i, rank - step)) : i + 2;
        if (rank > std::ssize(ladder)) continue;
        Json row = DescribeInArena(session, ladder[std::size_t(rank - 1)]);
        row["rank"] = rank;
        row.emplace("qqAccountInfo", Json::object());  // else the client keeps the last player's data
        ranks.push_back(row);
    }
    std::sort(ranks.begin(), ranks.end(),
              [](const Json& weaker, const Json& better) { return weaker["rank"] > better["rank"]; });
    return ranks;
}

Json Entry(const Session& session, const Json& battle, const Json& attacker, std::int64_t attackerRank,
           const Json& defender, std::int64_t defenderRank, bool isWin) {
    return {{"id", battle["battleId"]},
            {"battleRank", attackerRank},
            {"battleGpId", attacker["id"]},
            {"battleName", attacker["name"]},
            {"battleIcon", attacker["icon"]},
            {"battleLevel", attacker["level"]},
            {"battleSword", attacker["battleSword"]},
            {"targetRank", defenderRank},
            {"targetGpId", defender["id"]},
            {"targetName", defender["name"]},
            {"targetIcon", defender["icon"]},
            {"targetLevel", defender["level"]},
            {"targetBattleSword", defender["battleSword"]},
            {"isWin", isWin ? 1 : 0},
            {"createAt", session.world.Now()}};
}

void Keep(const Session& session, const Json& entry, Json battle) {
    Json& logs = Arena(session)["logs"];
    battle["isVideo"] = 1;
    logs.insert(logs.begin(), Json{{"entry", entry}, {"battle", std::move(battle)}});
    if (logs.size() > kept) logs.erase(logs.end() - 1);
}

// Remembers the players who were offered as opponents. Each attack on the player brings four new ones while
// he still lines up his heroes; even after hours he can fight the one whom he has chosen.
void Offer(const Session& session, const Json& opponents) {
    constexpr std::size_t remembered = 100;
    Json offered = Arena(session).value("offered", Json::array());
    for (const Json& opponent : opponents) offered.push_back(opponent["gpId"]);
    while (offered.size() > remembered) offered.erase(0);
    Arena(session)["offered"] = offered;
}

void SendData(Session& session, const Json& in, Reply& out) {
    Enter(session);
    const std::int64_t known = LastLogTime(session, in);
    Json logs = Json::array();
    for (const Json& log : Arena(session)["logs"]) {
        if (log["entry"]["createAt"] > known) logs.push_back(log["entry"]);
    }
    out.Push(NetCall::ON_PLAYER_ADD,
             {{"currentArenaRank", session.Player()["currentArenaRank"]},
              {"arenaHistoryRankReward", session.Player()["arenaHistoryRankReward"]},
              {"arenaHistoryRankRushReward", session.Player()["arenaHistoryRankRushReward"]}});
    for (const bool isDefence : {true, false}) {
        TellLineUp(session.Player(), play, ArenaLineUp(session.Player(), true), out, isDefence);
    }
    const Json opponents = Opponents(session);
    Offer(session, opponents);
    out.Push(NetCall::ON_ARENA_DATA, {{"battleTimes", FightsLeft(session)},
                                      {"hasBuyTimes", CountOf(Arena(session), "bought")},
                                      {"ranks", opponents},
                                      {"arenaLogs", logs}});
}

void BuyFight(Session& session, const Json&, Reply& out) {
    const World& world = session.world;
    Json& arena = Arena(session);
    const std::int64_t bought = CountOf(arena, "bought"), most = NumberSetting(world, "buyArenaCountMax");
    if (bought >= (most > 0 ? most : 20)) throw Refusal{DailyLimit};
    if (FightsLeft(session) >= NumberSetting(world, "maxBattleCountOfArena")) throw Refusal{NoPurchase};
    out.Take(session.Player(), {{Diamonds, NextPrice(world, "buyArenaCountMoney", std::size_t(bought))}});
    arena["bought"] = bought + 1;
    out.Push(NetCall::ON_ARENA_DATA, {{"battleTimes", FightsLeft(session)}, {"hasBuyTimes", bought + 1}});
}

// The player as a fighter. As with all others here, his power is that of his lord and of the heroes who
// fight.
Json OwnFighter(const Session& session, const LineUp& lineUp) {
    Json fighter = PvpPlayer(session.Player(), lineUp, session.world);
    HelpByStar(session, fighter);
    return fighter;
}

void Fight(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const std::string target = Text(in, "targetGpId");
    if (!Holds(Arena(session).value("offered", Json::array()), target)) throw Refusal{BadRequest};
    if (FightsLeft(session) < 1) throw Refusal{NoFights};
    Json attacker = OwnFighter(session, NeededLineUp(player, play));
    const Json defender = ArenaDefender(session, target);
    SendPvpBattle(player, play, Json::array({attacker}), Json::array({defender}), out);
    Arena(session)["battle"] = {{"target", target}, {"battle", out.json["notifyList"].back()["data"]}};
}

// Stores a new best rank, with the rewards for the ranks that the player has reached for the first time.
void Reach(const Session& session, std::int64_t rank, Json& changes) {
    Json& player = session.Player();
    Json& rush = player["arenaHistoryRankRushReward"];
    const std::int64_t before = rush["top"];
    if (rank >= before) return;
    rush.update({{"top", rank},
                 {"lastTop", before},
                 {"rewardInfo", FirstVisits(session.world, rank, rush["recvRewardInfo"])}});
    player["arenaHistoryRankReward"]["top"] = rank;
    changes["arenaHistoryRankRushReward"] = rush;
    changes["arenaHistoryRankReward"] = player["arenaHistoryRankReward"];
}

// Pays the nights that have passed since the player was last paid, for the rank that he has held since.
void PayRank(Session& session) {
    PayNights(session, rankReward, session.Player()["currentArenaRank"],
              CountOf(Arena(session), "paidUntil"));
}

// The changes that tell a client of an attack. An open arena loads its new battles when it hears of the red
// dot, even if the dot stays as it was.
Json NewsOfAttack(const Json& player, std::int64_t rank, bool isLower) {
    return {{"currentArenaRank", rank},
            {"arenaRankDecRedPoint", isLower ? Json(1) : player["arenaRankDecRedPoint"]}};
}

// Ends a fight for the real player who was attacked: he has this rank now.
void EndDefence(Session session, const Json& entry, const Json& battle, std::int64_t rank) {
    Keep(session, entry, battle);
    Json& player = session.Player();
    const bool isLower = player["currentArenaRank"] != rank;
    if (isLower) {
        PayRank(session);
        Arena(session)["paidUntil"] = session.world.NextDay();
    }
    const Json changes = NewsOfAttack(player, rank, isLower);
    player.update(changes);
    Tell(session.world, session.gpId, NetCall::ON_PLAYER_ADD, changes);
}

// A fight counts when it ends, not when it begins: if the client was closed before, the player has seen no
// result.
void EndFight(Session& session, const Json& reported, bool isWin, Reply& out) {
    Json& player = session.Player();
    const Json fight = std::exchange(Arena(session)["battle"], nullptr);
    if (fight.is_null() || fight["battle"]["battleId"] != reported["battleId"]) return;
    if (IsOfToday(reported)) Arena(session)["fights"] = CountOf(Arena(session), "fights") + 1;
    const std::string enemy = fight["target"];
    const std::vector<std::string> ladder = ArenaLadder(session);
    const std::int64_t own = player["currentArenaRank"];
    const std::int64_t rank = std::ranges::find(ladder, enemy) - ladder.begin() + 1;
    const bool isHigher = isWin && rank < own;
    const Json& battle = fight["battle"];
    const Json entry = Entry(session, battle, battle["attack"]["playerList"][0], own,
                             battle["defend"]["playerList"][0], rank, isWin);
    Keep(session, entry, battle);
    if (!IsMadeUp(enemy)) EndDefence(OtherPlayer(session, enemy), entry, battle, isHigher ? own : rank);
    Json changes;
    if (isHigher) {
        changes["currentArenaRank"] = rank;
        Reach(session, rank, changes);
    }
    player["filmBattle"] = GGType::Arena;
    Json daily = player["arenaDailyBattleReward"];
    daily["currentValue"] = CountOf(daily, "currentValue") + 1;
    changes["arenaDailyBattleReward"] = daily;
    changes["dailyArenaBattleCount"] = CountOf(Arena(session), "fights");
    out.Change(player, changes);
    out.Give(player, {{ArenaCoins, isWin ? 30 : 10}, {Coins, isWin ? 1500 : 500}}, false);
    CountForStarTask(session, battle["attack"]["playerList"][0]["teamHeros"], isWin, out);
}

[[maybe_unused]] const bool endsFights = OnPvpBattleEnd(play, EndFight);

void SendRecord(Session& session, const Json& in, Reply& out) {
    for (const Json& log : Arena(session)["logs"]) {
        if (log["entry"]["id"] == in.at("id")) return out.Push(NetCall::ON_ARENA_LOG, log["battle"]);
    }
    throw Refusal{BadRequest};
}

void PayBestRank(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json rush = player["arenaHistoryRankRushReward"];
    const std::vector<Item> items = ItemsIn(rush["rewardInfo"]);
    std::vector<Item> paid = ItemsIn(rush["recvRewardInfo"]);
    if (items.empty()) throw Refusal{AlreadyReceived};
    AddItems(paid, items);
    rush.update({{"rewardInfo", Json::array()}, {"recvRewardInfo", RewardList(paid)}});
    out.Give(player, items);
    out.Change(player, {{"arenaHistoryRankRushReward", rush}});
}

// Pays a step once. `key` names the record with the list of the steps that were paid.
void PayOnce(Session& session, const char* key, const Json& step, const std::vector<Item>& items,
             Reply& out) {
    Json& player = session.Player();
    Json state = player[key];
    const Json& paid = state["recvInfo"];
    if (std::find(paid.begin(), paid.end(), step) != paid.end()) throw Refusal{AlreadyReceived};
    state["recvInfo"].push_back(step);
    out.Give(player, items);
    out.Change(player, {{key, state}});
}

void PayBand(Session& session, const Json& in, Reply& out) {
    const auto band = Row<GameConfigRankReward>(session.world, [&](const RankRewardEntity& row) {
        return row.type() == bestRankReward && row.id() == in.at("gear");
    });
    const std::int64_t top = session.Player()["arenaHistoryRankReward"]["top"];
    if (top == 0 || top > band.rankend()) throw Refusal{BadRequest};
    PayOnce(session, "arenaHistoryRankReward", band.id(), Price(band.rewardinfo()), out);
}

void PayFights(Session& session, const Json& in, Reply& out) {
    const auto step =
        Row<GameConfigPermanentActivity>(session.world, [&](const PermanentActivityEntity& row) {
            return row.type() == dailyFights && row.gear() == in.at("gear");
        });
    const Json& daily = session.Player()["arenaDailyBattleReward"];
    if (CountOf(daily, "currentValue") < step.target()) throw Refusal{BadRequest};
    PayOnce(session, "arenaDailyBattleReward", step.gear(), Price(step.rewardinfo()), out);
}

void WriteFightsLeft(Session& session) {
    const Json& daily = session.Player()["arenaDailyBattleReward"];
    std::vector<Item> left;
    for (const auto& row : Rows<GameConfigPermanentActivity>(session.world).root()) {
        if (row.type() != dailyFights || CountOf(daily, "currentValue") < row.target()) continue;
        if (!Holds(daily["recvInfo"], row.gear())) AddItems(left, Price(row.rewardinfo()));
    }
    WriteLeft(session, WndType::KingdomWar, left);
}

// The made-up player right below, who takes the player's rank and has become just strong enough for it. There
// is none if the player is stronger than those far above him.
std::optional<Person> Climber(const Session& session, const std::vector<std::string>& ladder,
                              const LineUp& lineUp) {
    const World& world = session.world;
    const Json& player = session.Player();
    const std::int64_t own = player["currentArenaRank"], power = PowerOf(player, lineUp);
    const Person* better = PersonAt(ladder, std::max<std::int64_t>(own - 60, 1));
    const Person* next = PersonAt(ladder, own + 1);
    if (own == 1 || !next || PowerOf(*better, world) <= power) return std::nullopt;
    Person climber = *next;
    while (PowerOf(climber, world) <= power) climber.gear *= 1.05;
    return climber;
}

// A made-up player attacks the player: one from right below takes his rank, or one from far below loses.
void Attack(Session& session, bool isWin, Reply& out) {
    Json& player = session.Player();
    const LineUp lineUp = ArenaLineUp(player, true);
    const std::int64_t own = player["currentArenaRank"];
    if (own < 1) return;  // the player has never opened the arena
    const std::vector<std::string> ladder = ArenaLadder(session);
    const std::optional<Person> climber = isWin ? Climber(session, ladder, lineUp) : std::nullopt;
    isWin = climber.has_value();
    const Person* attacker = isWin ? &*climber : PersonAt(ladder, own + session.world.Draw(20, 60));
    if (!attacker) return;
    Json enemy = PvpPlayer(*attacker, session.world), defender = OwnFighter(session, lineUp);
    isWin ? Lose(defender, enemy["battleSword"]) : Lose(enemy, defender["battleSword"]);
    const Json battle = PvpBattle(play, Json::array({enemy}), Json::array({defender}), true);
    const std::int64_t next = FreePlace(ladder, own + 1);
    std::int64_t from = FreePlace(ladder, next + session.world.Draw(0, 4));
    if (from > std::ssize(ladder)) from = next;
    Keep(session, Entry(session, battle, enemy, from, defender, own, isWin), battle);
    out.Change(player, NewsOfAttack(player, isWin ? from : own, isWin));
}

}  // namespace

Json ArenaDefender(const Session& session, const std::string& gpId) {
    if (const Person* person = FindPerson(gpId)) return PvpPlayer(*person, session.world);
    const Session other = OtherPlayer(session, gpId);
    return OwnFighter(other, ArenaLineUp(other.Player(), true));
}

void HearOfArena(Session& session, Reply& out) {
    constexpr std::int64_t first = 240, pause = 1500;
    const std::int64_t now = session.world.Now();
    std::int64_t next = CountOf(Arena(session), "nextAttack");
    if (now >= next && next != 0) Attack(session, now / pause % 2 == 0, out);
    if (now >= next) Arena(session)["nextAttack"] = now + (next == 0 ? first : pause);
}

Json EndArenaDay(Session& session) {
    PayRank(session);
    PayNights(session, teamRankReward, PlaceOf(session.Player(), Ranked(session, teamRankReward)));
    WriteFightsLeft(session);
    Arena(session).update({{"fights", 0}, {"bought", 0}, {"paidUntil", 0}});
    return {{"arenaDailyBattleReward", {{"currentValue", 0}, {"recvInfo", Json::array()}}}};
}

const AtFirst atFirst{
    {"currentArenaRank", 0},
    {"arena",
     {{"fights", 0}, {"bought", 0}, {"logs", Json::array()}, {"battle", nullptr}, {"nextAttack", 0}}},
    {"arenaRankDecRedPoint", 0},
    {"arenaDailyBattleReward", {{"currentValue", 0}, {"recvInfo", Json::array()}}},
    {"arenaHistoryRankReward", {{"top", 0}, {"recvInfo", Json::array()}}},
    {"arenaHistoryRankRushReward",
     {{"top", 0}, {"lastTop", 0}, {"rewardInfo", Json::array()}, {"recvRewardInfo", Json::array()}}}};
const EachDay eachDay{{"dailyArenaBattleCount", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_GET_ARENA_DATA, "isGuide lastLogTime") = SendData;
    on(NetProtocol::ON_BUY_ARENA_COUNT) = BuyFight;
    on(NetProtocol::ON_ARENA_BATTLE, "targetGpId:text", WndType::KingdomWar) = Fight;
    on(NetProtocol::ON_GET_ARENA_RECORD, "id:text") = SendRecord;
    // The ranking itself is loaded with a code of its own.
    on(NetProtocol::ON_GET_RANK_DATA, "num") = [](Session&, const Json& in, Reply&) {
        Number(in, "num", 1, 50);
    };
    on(NetProtocol::ON_ARENA_HISTORY_RANK) = PayBestRank;
    on(NetProtocol::ON_ARENA_HISTORY_RANK_STAGE_GET, "gear") = PayBand;
    on(NetProtocol::ON_ARENA_BATTLE_RED_CANCEL) = [](Session& session, const Json&, Reply& out) {
        out.Change(session.Player(), {{"arenaRankDecRedPoint", 0}});
    };
    // Rewards of activities are claimed with the same request.
    on.Share(
        NetProtocol::ON_ARENA_REWARD_RANK,
        [](const Session&, const Json& in) { return in.at("eventId") == dailyFights; }, PayFights);
});

}  // namespace lordward::server
