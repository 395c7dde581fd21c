/*
 * Runs a row of waves without an end that the player begins again each day. Start remembers the
 * wave after currWave, and End pays it if few enough monsters are left, then advances currWave and
 * keeps those monsters for the next battle. The deepest wave, highWave, outlasts the day: it gives
 * the place in the ranking, and it bounds the sweep, the pay for idle time and the rewards for
 * first visits. EndCloisterDay pays by that place and sets the day's progress back to 0.
 */
#include <algorithm>
#include <cmath>
#include <utility>

#include "game_config_endless_cloister_drop.pb.h"
#include "game_config_endless_cloister_wave.pb.h"
#include "net/codes/campaign.h"
#include "server/requests/campaign/campaign.h"
#include "server/requests/social/ranking.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

enum CloisterStatus { Closed = 5400, NothingToSweep = 5404, TooEarly = 5401, NotReached = 5402 };

// Gives changeable data even for a const session; State and Reach write through it.
Json& Run(const Session& session) { return session.Player()["cloister"]; }

// All players, ranked by their deepest wave.
Json Ranking(const Session& session) {
    Json ranking = RankPeople(session, &CloisterWave,
                              [](const Session& player) { return NumberOf(Run(player), "highWave"); });
    for (Json& row : ranking) row["wave"] = row["value"];
    return ranking;
}

Json State(const Session& session) {
    Json& player = session.Player();
    Json& run = Run(session);
    // A player without a won wave has place 0, which counts as none, and the ranking isn't built
    // for him.
    const std::int64_t rank = run["highWave"] > 0 ? PlaceOf(player, Ranking(session)) : 0;
    const std::int64_t best = NumberOf(run, "bestRank");
    // Lower is better and 0 means no place so far. Place 40 after 0 is stored, a later 55 changes
    // nothing, and 12 replaces it. So asking for the state can change the stored data.
    if (rank > 0 && (best == 0 || rank < best)) run["bestRank"] = rank;
    // A copy, so that the team as it is shown doesn't replace the stored one.
    Json shown = run;
    shown["battleArray"] = ChosenTeam(player, run["battleArray"]);
    return {{"rank", rank}, {"lastRank", run["bestRank"]}, {"cloisterInfo", shown}};
}

// The rewards of a wave. After the table's last row it begins again from the first, with higher rewards.
std::vector<Item> RewardsOf(const World& world, std::int64_t wave) {
    const auto table = Rows<GameConfigEndlessCloisterWave>(world);
    // An empty table would make the division below divide by zero.
    if (table.root().empty()) return {};
    // Waves count from 1 and rows from 0, hence the subtraction. With 100 rows, wave 250 has 2
    // full rounds behind it and uses the row at index 49; a reward of 10 with an add of 1.5 then
    // pays 10 + 3 = 13.
    const std::int64_t count = table.root().size(), rounds = (wave - 1) / count;
    std::vector<Item> items;
    for (const auto& reward : table.root(static_cast<int>((wave - 1) % count)).rewardinfo()) {
        const double more = static_cast<double>(reward.add()) * static_cast<double>(rounds);
        items.push_back({reward.type(), reward.num() + static_cast<std::int64_t>(more)});
    }
    return items;
}

void RefuseWhileClosed(const Session& session) {
    const Json closed = Setting(session.world, "endlessCloisterCdArea");
    // Without both times, each as an hour and a minute, the cloister doesn't close.
    if (closed.size() < 4) return;
    constexpr int day = 1440;
    // The minute of the day, counted back from the next midnight. At 22:30:20 there are 5380
    // seconds left, or 89 full minutes, which gives 1440 - 89 - 1 = 1350.
    const auto minute = day - (session.world.NextDay() - session.world.Now()) / 60 - 1;
    const int from = closed[0].get<int>() * 60 + closed[1].get<int>();
    const int to = closed[2].get<int>() * 60 + closed[3].get<int>();
    // The first minute is closed and the last is open again: 23:00 to 23:30 closes the minutes
    // 1380 to 1409.
    if (minute >= from && minute < to) throw Refusal{Closed};
}

void Reach(const Session& session, std::int64_t wave) {
    Json& run = Run(session);
    // The first win starts the clock for idle time. It must be noticed before highWave changes;
    // otherwise the time would stay 0 and PayIdleTime would count from there.
    if (run["highWave"] == 0) run["lastRecvProfitTime"] = session.world.Now();
    run["highWave"] = std::max(wave, NumberOf(run, "highWave"));
}

void SaveLineUp(Session& session, const Json& in, Reply&) {
    Run(session)["battleArray"] = ReadTeam(session.Player(), in.at("heroIds"));
}

void Start(Session& session, const Json&, Reply& out) {
    RefuseWhileClosed(session);
    Json& player = session.Player();
    const Json& run = Run(session);
    // The wave is fixed here, and End pays this one without asking the client which it was.
    player["cloisterBattle"] = {
        {"battleId", BeginBattle(player, ChosenTeam(player, run["battleArray"]), out)},
        {"wave", NumberOf(run, "currWave") + 1}};
}

// A wave is won if the monsters that are left don't crowd the yard. They wait there for the next battle.
void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // Takes the battle out and clears the field in one step, so that a second report finds null
    // and is refused.
    const Json battle = std::exchange(player["cloisterBattle"], nullptr);
    if (battle.is_null() || battle["battleId"] != in.at("battleId")) throw Refusal{BadRequest};
    const Json& monsters = in.at("monsterInfo");
    if (!monsters.is_array()) throw Refusal{BadRequest};
    // With a limit of 20, a battle that leaves 19 monsters is won and one that leaves 20 is lost.
    const bool isWon =
        monsters.size() < std::size_t(NumberSetting(session.world, "endlessCloisterMonsterCountLimit"));
    Json rewards = Json::array();
    if (isWon) {
        const std::int64_t wave = battle["wave"];
        const std::vector<Item> won = RewardsOf(session.world, wave);
        out.Give(player, won, false);
        rewards = RewardList(won);
        // Counts on any day. If wave 31 was begun before midnight and won after it, it still pays
        // and can raise highWave, but currWave isn't moved to 31.
        Reach(session, wave);
        if (IsOfToday(battle)) {  // each new day begins with the first wave
            Run(session).update({{"currWave", wave},
                                 {"energyArray", in.at("energyArray")},
                                 {"monsterInfo", monsters},
                                 {"buffInfo", in.at("buffInfo")}});
        }
    }
    // Built after Reach, so that the place already includes this wave. After a defeat the run is
    // unchanged and the same wave comes next.
    Json result = State(session);
    result.update({{"isWin", isWon ? 1 : 0}, {"rewardInfo", rewards}});
    out.Push(NetCall::ON_LOST_CLOISTER_BATTLE_RESULT, result);
}

void SendRanking(Session& session, const Json& in, Reply& out) {
    const Json ranking = Ranking(session);
    const Json page = PageOf(ranking, Number(in, "page", 1, 50), Number(in, "pageNum", 1, 50));
    out.Push(NetCall::ON_LOST_CLOISTER_RANKING, {{"rank", State(session)["rank"]}, {"rankInfo", page}});
}

// Goes back to the deepest wave at once, with the rewards of all waves up to it.
void Sweep(Session& session, const Json&, Reply& out) {
    RefuseWhileClosed(session);
    Json& run = Run(session);
    const std::int64_t from = NumberOf(run, "currWave"), to = NumberOf(run, "highWave");
    // Refuses if the player already stands at his deepest wave or his level is too low for
    // sweeping.
    if (from >= to || PlayerLevel(session) < NumberSetting(session.world, "endlessCloisterSweepLevelLimit")) {
        throw Refusal{NothingToSweep};
    }
    std::vector<Item> won;
    // Starts after the last wave that was won today: from 12 to a deepest wave of 40, the waves 13
    // to 40 are paid, each with its own rewards.
    for (std::int64_t wave = from + 1; wave <= to; ++wave) {
        for (const Item& item : RewardsOf(session.world, wave)) AddItem(won, item);
    }
    out.Give(session.Player(), won);
    // The waiting monsters belonged to the earlier wave, so they go. The deepest wave stays the
    // same, and Reach isn't needed.
    run.update({{"currWave", to}, {"monsterInfo", Json::array()}});
    out.Push(NetCall::ON_LOST_CLOISTER_SWEEP, State(session));
}

void PayIdleTime(Session& session, const Json&, Reply& out) {
    Json& run = Run(session);
    const std::int64_t wave = NumberOf(run, "highWave"), now = session.world.Now();
    const std::int64_t longest = NumberSetting(session.world, "endlessCloisterMaxHookTime");
    // Time beyond the longest span earns nothing.
    const std::int64_t seconds = std::min(now - NumberOf(run, "lastRecvProfitTime"), longest);
    // A player without a won wave has no start time, so he must be refused here. A refusal leaves
    // the clock running, and the time already waited isn't lost.
    if (wave == 0 || seconds < NumberSetting(session.world, "endlessCloisterHookGetRewardTime")) {
        throw Refusal{TooEarly};
    }
    std::vector<Item> won;
    const auto bands = Rows<GameConfigEndlessCloisterDrop>(session.world);
    for (const auto& band : bands.root()) {
        // Takes the first band that the wave falls in. The last band also serves all waves beyond
        // its maximum.
        if (wave < band.minwave() || (wave > band.maxwave() && &band != &*bands.root().rbegin())) continue;
        for (const auto& drop : band.dropinfo()) {
            constexpr int basic = 1;
            // All but the basic items come once in the longest time, each at its own hour.
            const std::int64_t time = now + drop.type() * std::int64_t{3600};
            // Basic items grow with time: 7200 of at most 36000 seconds at 60 pay 12. For the
            // others, the difference counts the multiples of the longest time passed since the
            // last pay, 0 or 1. With type 2, now at 110000 and 20000 seconds waited, that is
            // 117200 / 36000 - 97200 / 36000 = 3 - 2 = 1.
            const std::int64_t num = drop.rewardtype() == basic
                                         ? seconds * drop.num() / longest
                                         : (time / longest - (time - seconds) / longest) * drop.num();
            if (num > 0) won.push_back({drop.type(), num});
        }
        // Only one band pays, even if others would match too.
        break;
    }
    run["lastRecvProfitTime"] = now;
    out.Give(session.Player(), won);
    out.Push(NetCall::ON_LOST_CLOISTER_HANGUP_REWARD, {{"lastRecvProfitTime", now}});
}

// Pays the rewards for the first visits to all waves up to this one.
void PayFirstVisits(Session& session, const Json& in, Reply& out) {
    Json& run = Run(session);
    const std::int64_t wave = Number(in, "wave", 1, 1 << 30), paid = NumberOf(run, "recvedMaxWave");
    const int step = NumberSetting(session.world, "cloisterFirstPassRewardLevel");
    if (wave <= paid) throw Refusal{AlreadyReceived};
    // The step is tested before the division that needs it. Only a multiple of it can be claimed,
    // and only up to the deepest wave.
    if (step < 1 || wave % step != 0 || wave > NumberOf(run, "highWave")) throw Refusal{NotReached};
    run["recvedMaxWave"] = wave;
    // One request can pay several steps at once. With a step of 10, claiming wave 50 after 20 pays
    // the reward 5 - 2 = 3 times.
    out.Give(session.Player(),
             ItemsIn(Setting(session.world, "cloisterFirstPassReward"), wave / step - paid / step));
    out.Push(NetCall::ON_LOST_CLOISTER_RECVEDWAVES, {{"recvedMaxWave", wave}});
}

}  // namespace

void EndCloisterDay(Session& session) {
    Json& run = Run(session);
    // Paid by the deepest wave of all days, not by today's. Players who haven't won a wave get
    // nothing.
    if (run["highWave"] > 0) PayNights(session, 4, PlaceOf(session.Player(), Ranking(session)));
    // The deepest wave, the claimed rewards and the idle clock stay as they are.
    run.update({{"currWave", 0}, {"startWave", 0}, {"monsterInfo", Json::array()}});
}

const AtFirst atFirst{{"endlessCardRedPoint", 0},
                      {"cloister",
                       {{"currWave", 0},
                        {"highWave", 0},
                        {"startWave", 0},
                        {"bestRank", 0},
                        {"battleArray", FirstTeam()},
                        {"energyArray", Json::array()},
                        {"monsterInfo", Json::array()},
                        {"buffInfo", Json::array()},
                        {"recvedMaxWave", 0},
                        {"lastRecvProfitTime", 0}}},
                      {"cloisterBattle", nullptr}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::LOST_CLOISTER_LOAD) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_LOST_CLOISTER_LOAD, State(session));
    };
    on(NetProtocol::LOST_CLOISTER_BATTLE_ARRAY, "heroIds:list") = SaveLineUp;
    on(NetProtocol::LOST_CLOISTER_BATTLE_SAVA,
       "energyArray:list monsterInfo:list buffInfo:list battleId:text") = End;
    on(NetProtocol::LOST_CLOISTER_RANKING, "page pageNum") = SendRanking;
    on(NetProtocol::LOST_CLOISTER_SWEEP) = Sweep;
    on(NetProtocol::LOST_CLOISTER_HANGUP_REWARD) = PayIdleTime;
    on(NetProtocol::LOST_CLOISTER_BATTLE_START, "", WndType::LostCloister) = Start;
    on(NetProtocol::LOST_CLOISTER_RECVED_WAVES_MAX, "wave") = PayFirstVisits;
    on(NetProtocol::LOST_CLOISTER_GET_CARD) = [](Session& session, const Json&, Reply& out) {
        out.Change(session.Player(), {{"endlessCardRedPoint", 1}});
    };
});

}  // namespace lordward::server
