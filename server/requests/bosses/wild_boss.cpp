#include <algorithm>

#include "game_config_item.pb.h"
#include "game_config_wild_boss.pb.h"
#include "net/codes/bosses.h"
#include "net/codes/player.h"
#include "server/line_codec.h"
#include "server/people.h"
#include "server/profile.h"
#include "server/requests/bosses/bosses.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

enum State { Live, Robbed, Gone };
enum Message { Settled = 23, Seen = 24, StateChange = 25 };
enum LogType { Fight = 1, Robbery = 2 };
constexpr int bossGone = 7302, bossSettled = 7311;

constexpr int robTime = 600, awayTime = 300;
constexpr std::int64_t stepSeconds = 15;  // between two actions of made-up players
constexpr std::size_t fewest = 3, mostLogs = 60;

Json& Info(const Session& session) { return session.Player()["wildBoss"]; }
Json& Hunt(const Session& session) { return session.Player()["wildBossHunt"]; }

WildBossEntity RowOf(const World& world, const Json& boss) {
    return Row<GameConfigWildBoss>(world, [&](const auto& row) { return row.id() == boss["configId"]; });
}

std::int64_t Health(const World& world, const WildBossEntity& row, std::int64_t level) {
    const Json ratio = Setting(world, "pveWorldBossRatio");
    if (ratio.size() < 2 || ratio[1] == 0) return 1;
    const std::int64_t growth = level + ratio[0].get<std::int64_t>();
    return std::max<std::int64_t>(row.bosshp() * growth * growth / ratio[1].get<std::int64_t>(), 1);
}

Json Member(const Json& profile) {
    Json member = {{"scoietyName", profile["societyName"]}, {"isOwner", 0}, {"score", 0}};
    for (const char* key : {"gpId", "name", "icon", "level", "battleSword"}) member[key] = profile[key];
    return member;
}

void SortMembers(Json& boss) {
    Json& members = boss["members"];
    std::stable_sort(members.begin(), members.end(),
                     [](const Json& a, const Json& b) { return a["score"] > b["score"]; });
    for (std::size_t i = 0; i < members.size(); ++i) members[i]["rank"] = i + 1;
}

Json NewBoss(World& world, const WildBossEntity& row, const Json& summoner) {
    const std::int64_t level = world.Draw(1, 5), health = Health(world, row, level);
    Json members = Json::array();
    for (std::size_t i = 0; i < 4; ++i) {
        const Person& person = world.OneOf(People());
        if (!FindBy(members, "gpId", person.gpId)) members.push_back(Member(Describe(person)));
    }
    Json boss = {{"id", RandomHex(6)},   {"configId", row.id()},
                 {"level", level},       {"hp", health},
                 {"maxHp", health},      {"deadline", row.isstable() > 0 ? 0 : world.Now() + row.alivetime()},
                 {"summoner", summoner}, {"killer", ""},
                 {"killTime", 0},        {"isDead", Live},
                 {"members", members},   {"logs", Json::array()},
                 {"began", world.Now()}, {"updated", world.Now()}};
    SortMembers(boss);
    return boss;
}

bool IsPeak(const World& world) {
    const Json hours = Setting(world, "wildBossPeakPeriod");
    const std::int64_t hour = 23 - (world.NextDay() - world.Now() - 1) / 3600;
    return hours.size() >= 2 && hours[0] <= hour && hour < hours[1];
}

// A boss that a player calls. Great balls call stronger bosses, and so do all balls in the peak hours.
Json CallBoss(World& world, bool isGreat, const Json& summoner) {
    const bool isPeak = isGreat || IsPeak(world);
    std::vector<WildBossEntity> rows;
    for (const auto& row : Rows<GameConfigWildBoss>(world).root()) {
        if (row.isstable() > 0) continue;
        rows.push_back(row);
        if (isPeak) rows.back().set_weight(row.peakweight());
    }
    return NewBoss(world, *DrawRow(world, rows), summoner);
}

void AddLog(Json& boss, LogType type, std::int64_t time, std::int64_t score, const Json& who,
            const Json& whom = nullptr) {
    Json message = {{"battleGpId", who["gpId"]}, {"battleName", who["name"]}};
    if (!whom.is_null()) message.update({{"targetGpId", whom["gpId"]}, {"targetName", whom["name"]}});
    Json& logs = boss["logs"];
    logs.insert(
        logs.begin(),
        Json{{"id", RandomHex(6)}, {"type", type}, {"time", time}, {"deltaScore", score}, {"msg", message}});
    if (logs.size() > mostLogs) logs.erase(logs.end() - 1);
}

// Leaves a message for all real players who fight the boss; their next heartbeat brings it.
void TellMembers(World& world, const Json& boss, const Json& message) {
    for (const Json& member : boss["members"]) {
        Json* player = world.Player(member["gpId"]);
        if (player) (*player)["wildBossHunt"]["news"].push_back(message);
    }
}

void SetState(World& world, Json& boss, State state, std::int64_t time, int seconds) {
    boss.update({{"isDead", state}, {"began", time}, {"deadline", time + seconds}});
    TellMembers(world, boss, {{"type", StateChange}, {"id", boss["id"]}, {"isDead", state}});
}

// Counts a member's damage. If others have slain the boss during the fight, the fight still brings its score.
void Strike(World& world, Json& boss, Json& member, std::int64_t damage, std::int64_t time) {
    const std::int64_t most = NumberOf(boss, "maxHp");
    const std::int64_t score = std::max<std::int64_t>((damage * 1000 + most / 2) / most, 1);
    boss["hp"] = std::max<std::int64_t>(NumberOf(boss, "hp") - damage, 0);
    member["score"] = NumberOf(member, "score") + score;
    const Json who = member;
    AddLog(boss, Fight, time, score, who);
    SortMembers(boss);
    if (boss["hp"] > 0 || boss["isDead"] != Live) return;
    boss.update({{"killer", who["name"]}, {"killTime", time}});
    SetState(world, boss, Robbed, time, robTime);
}

// A member robs another one's score. The robber gets a little even from a member without any. The other
// players see it at once.
void Rob(World& world, Json& boss, Json& robber, Json& victim, std::int64_t time) {
    constexpr std::int64_t share = 8, least = 10;
    const std::int64_t held = NumberOf(victim, "score"), score = std::max(held / share, least);
    victim["score"] = std::max<std::int64_t>(held - score, 0);
    robber["score"] = NumberOf(robber, "score") + score;
    AddLog(boss, Robbery, time, score, robber, victim);
    for (const Session& player : PlayersIn(world, boss)) {
        if (robber["gpId"] != player.gpId)
            Tell(world, player.gpId, NetCall::ON_WILD_BOSS_UPDATE_INFO, Json::object());
    }
    SortMembers(boss);
}

// How many boxes a place brings; the client computes the same.
int BoxesOf(const World& world, std::int64_t rank, std::size_t members) {
    const auto all = static_cast<double>(members), place = static_cast<double>(rank);
    if (members <= std::size_t(NumberSetting(world, "wildBossRewardBoxTopPlayers"))) {
        const Json boxes = Setting(world, "wildBossTop3Reward");
        return static_cast<std::size_t>(rank) <= boxes.size()
                   ? boxes[static_cast<std::size_t>(rank - 1)].get<int>()
                   : 0;
    }
    for (const Json& range : Setting(world, "wildBossRewardRange")) {
        if (range["start"].get<double>() * all < place && place <= range["end"].get<double>() * all) {
            return range["boxCount"];
        }
    }
    return 0;
}

void Settle(World& world, Json& boss) {
    const WildBossEntity row = RowOf(world, boss);
    for (const Json& member : boss["members"]) {
        Json* player = world.Player(member["gpId"]);
        if (!player) continue;
        const int boxes = BoxesOf(world, member["rank"], boss["members"].size());
        const std::vector<Item> won(boxes > 0 ? 1 : 0, {row.boxid(), boxes});
        Json& info = (*player)["wildBoss"];
        std::vector<Item> held = won;  // boxes of one type share a place, so all have room
        AddItems(held, ItemsIn(info["boxList"]));
        info["boxList"] = RewardList(held);
        info["id"] = "";
        (*player)["wildBossHunt"]["news"].push_back({{"type", Settled},
                                                     {"rank", member["rank"]},
                                                     {"configId", row.id()},
                                                     {"rewardInfo", RewardList(won)}});
    }
}

// Ends a stage of the boss, whose time is over. Returns whether the boss stays in the list.
bool EndStage(World& world, Json& boss, std::int64_t time) {
    const WildBossEntity row = RowOf(world, boss);
    const bool isStable = row.isstable() > 0;
    if (boss["isDead"] == Gone) {
        if (isStable) boss = NewBoss(world, row, "");
        return isStable;
    }
    const bool isSlain = boss["isDead"] == Robbed;
    if (isSlain) {
        Settle(world, boss);
    } else {
        for (const Json& member : boss["members"]) {
            if (Json* player = world.Player(member["gpId"])) (*player)["wildBoss"]["id"] = "";
        }
    }
    SetState(world, boss, Gone, time, awayTime);
    return isStable || !isSlain;
}

Json& Somebody(World& world, Json& boss) { return world.OneOf(boss["members"]); }

// The next action of a made-up player, or the end of the boss's stage. Returns whether the boss stays in the
// list.
bool Step(World& world, Json& boss, std::int64_t time) {
    if (boss["deadline"] != 0 && time >= boss["deadline"]) return EndStage(world, boss, time);
    if (boss["isDead"] == Gone) return true;
    Json& member = Somebody(world, boss);
    if (!IsMadeUp(member["gpId"])) return true;
    if (boss["isDead"] == Live) {
        const std::int64_t damage = NumberOf(boss, "maxHp") * world.Draw(3, 14) / 1000;
        Strike(world, boss, member, std::min(damage, NumberOf(boss, "hp")), time);
    } else if (Json& victim = Somebody(world, boss); member["gpId"] != victim["gpId"] && time % 4 == 0) {
        Rob(world, boss, member, victim, time);
    }
    return true;
}

// When the next step comes: after the usual time, or earlier if the boss's stage ends before.
std::int64_t TimeOfNextStep(const Json& boss) {
    const std::int64_t last = NumberOf(boss, "updated"), deadline = NumberOf(boss, "deadline");
    return deadline > last ? std::min(last + stepSeconds, deadline) : last + stepSeconds;
}

// Makes up for all steps until now. Returns whether the boss stays in the list.
bool CatchUp(World& world, Json& boss) {
    constexpr int mostSteps = 200;
    for (int step = 0; step < mostSteps && TimeOfNextStep(boss) <= world.Now(); ++step) {
        const std::int64_t time = TimeOfNextStep(boss);
        boss["updated"] = time;
        if (!Step(world, boss, time)) return false;
    }
    return true;
}

// All bosses in their present state. New ones come when there are too few.
Json& Bosses(World& world) {
    Json& bosses = world.wildBosses;
    const auto& rows = Rows<GameConfigWildBoss>(world).root();
    if (rows.empty()) return bosses;
    if (bosses.empty()) {
        for (const auto& row : rows) {
            if (row.isstable() > 0) bosses.push_back(NewBoss(world, row, ""));
        }
    }
    for (std::size_t i = 0; i < bosses.size();) {
        CatchUp(world, bosses[i]) ? ++i : (bosses.erase(i), i);
    }
    while (bosses.size() < fewest + 1) {
        const Person& person = world.OneOf(People());
        Json boss = CallBoss(world, false, person.name);
        // The others have fought this boss for a while already.
        boss["updated"] = world.Now() - world.Draw(10, 90) * stepSeconds;
        CatchUp(world, boss);
        bosses.push_back(boss);
    }
    return bosses;
}

Json* FindBoss(Session& session, const std::string& id) { return FindBy(Bosses(session.world), "id", id); }

Json& Boss(Session& session, const Json& in) {
    Json* boss = FindBoss(session, Text(in, "bossId"));
    if (!boss) throw Refusal{bossGone};
    return *boss;
}

Json* FindMember(Json& boss, const std::string& gpId) { return FindBy(boss["members"], "gpId", gpId); }

Json& Own(const Session& session, Json& boss) {
    if (Json* own = FindMember(boss, session.gpId)) return *own;
    boss["members"].push_back(Member(DescribePlayer(session)));
    SortMembers(boss);
    return *FindMember(boss, session.gpId);
}

void Tell(Session& session, Reply& out) { out.Change(session.Player(), {{"wildBoss", Json(Info(session))}}); }

// The boss as clients read it. One that has fled for good has no deadline: its state won't change any more.
Json Told(const World& world, const Json& boss) {
    Json told = boss;
    if (boss["isDead"] == Gone && RowOf(world, boss).isstable() == 0) told["deadline"] = 0;
    return told;
}

Json List(World& world) {
    Json list = Json::array();
    for (const Json& each : Bosses(world)) {
        Json boss = Told(world, each);
        for (const char* key : {"members", "logs", "began", "updated"}) boss.erase(key);
        list.push_back(boss);
    }
    return {{"bossInfo", list}};
}

// Older save files name the boss that the player fought, but don't hold that boss.
void SendBosses(Session& session, const Json&, Reply& out) {
    const bool isHunting = Info(session)["id"] != "";
    const Json list = List(session.world);
    if (isHunting && !FindBy(list["bossInfo"], "id", Info(session)["id"])) {
        Info(session)["id"] = "";
        Tell(session, out);
    }
    out.Push(NetCall::ON_LOAD_FIELD_BOSS_LIST_INFO, list);
}

void Call(Session& session, const Json& in, Reply& out) {
    const auto ball = Number(in, "ballId", PlainBall, GreatBall);
    if (ball != PlainBall && ball != GreatBall) throw Refusal{BadRequest};
    out.Take(session.Player(), {{ball, 1}});
    const Json boss = CallBoss(session.world, ball == GreatBall, session.Player()["name"]);
    Bosses(session.world).push_back(boss);
    const Json list = List(session.world);  // for players who look at their list right now
    for (const auto& [gpId, player] : session.world.players) {
        if (gpId != session.gpId) Tell(session.world, gpId, NetCall::ON_LOAD_FIELD_BOSS_LIST_INFO, list);
    }
    out.Push(NetCall::ON_SYNC_MESSAGE,
             Json::array({{{"type", Seen}, {"content", {{"type", 1}, {"bossId", boss["configId"]}}}}}));
}

void SendBoss(Session& session, const Json& in, Reply& out) {
    Json data = Told(session.world, Boss(session, in));
    const std::int64_t since = Number(in, "lastLoadTime", 0, std::int64_t{1} << 40);
    Json all = Json::array(), mine = Json::array();
    for (const Json& log : data["logs"]) {
        if (log["time"] <= since) continue;
        all.push_back(log);
        const Json& message = log["msg"];
        if (message["battleGpId"] == session.gpId || message.value("targetGpId", "") == session.gpId) {
            mine.push_back(log);
        }
    }
    for (Json& member : data["members"]) ShowGrown(session, member);
    const bool isMine = Info(session)["id"] == data["id"];
    data.update({{"rank", data["members"]},
                 {"allLogs", all},
                 {"myLogs", mine},
                 {"myMaxDamage", isMine ? Hunt(session)["best"] : Json(0)}});
    data.erase("members");
    data.erase("logs");
    Hunt(session).update({{"watched", data["id"]}, {"seenHp", data["hp"]}});
    out.Push(NetCall::ON_LOAD_WILD_BOSS_INFO, data);
}

std::int64_t RestSince(const Session& session, const char* key) {
    return NumberOf(Info(session), key) + NumberSetting(session.world, "wildBossFightCdTime") * 60 -
           session.world.Now();
}

// Whether the player may fight this boss: he fights one at a time.
bool IsFreeFor(const Session& session, const Json& boss) {
    const Json& current = Info(session)["id"];
    return current == "" || current == boss["id"];
}

void MustFight(const Session& session, const Json& boss) {
    if (!IsFreeFor(session, boss) || boss["isDead"] != Live || RestSince(session, "fightBossTime") > 0) {
        throw Refusal{boss["isDead"] == Live ? int{BadRequest} : bossSettled};
    }
}

void Join(Session& session, Json& boss) {
    Json& info = Info(session);
    if (info["id"] != boss["id"]) {
        Hunt(session)["best"] = 0;
        info.update({{"id", boss["id"]}, {"clearFightBossCount", 0}, {"clearFightPlayerCount", 0}});
    }
    Own(session, boss);
}

void Begin(Session& session, Json& boss) {
    Join(session, boss);
    Info(session)["fightBossTime"] = session.world.Now();
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& boss = Boss(session, in);
    MustFight(session, boss);
    Begin(session, boss);
    Json& player = session.Player();
    Hunt(session)["team"] = ReadTeam(session.Player(), in.at("battleArray"));
    Hunt(session)["battle"] = BeginBattle(player, Hunt(session)["team"], out);
    Hunt(session)["health"] = boss["hp"];
    Tell(session, out);
}

// Ends a fight. Each fight counts once, and for the boss that the player is after.
void End(Session& session, const Json& in, Reply& out) {
    Json& hunt = Hunt(session);
    if (hunt["battle"].is_null() || hunt["battle"] != in.at("battleId")) throw Refusal{BadRequest};
    hunt["battle"] = nullptr;
    const std::int64_t damage = Number(in, "damage", 0, 1'000'000'000);
    hunt["best"] = std::max(damage, NumberOf(hunt, "best"));
    std::int64_t score = 0;
    Json* boss = FindBoss(session, Info(session)["id"]);
    if (boss && (*boss)["isDead"] != Gone) {
        const std::int64_t before = NumberOf(Own(session, *boss), "score");
        // The damage counts up to the health that the boss had when the fight began; older save files lack
        // it.
        const std::int64_t most = hunt.value("health", NumberOf(*boss, "hp"));
        Strike(session.world, *boss, Own(session, *boss), std::min(damage, most), session.world.Now());
        score = NumberOf(Own(session, *boss), "score") - before;
    }
    const std::vector<Item> won = {{Coins, 1500 + std::min<std::int64_t>(damage / 100, 10000)}};
    out.Give(session.Player(), won, false);
    out.Push(NetCall::ON_WILD_BOSS_RESULT, {{"deltaScore", score}, {"rewardInfo", RewardList(won)}});
}

// An automatic fight deals a little less damage than the player's best one.
void FightByItself(Session& session, const Json&, Reply& out) {
    Json& boss = Boss(session, {{"bossId", Info(session)["id"]}});
    const std::int64_t best = NumberOf(Hunt(session), "best");
    if (best == 0) throw Refusal{BadRequest};
    MustFight(session, boss);
    Begin(session, boss);
    const std::int64_t damage = std::min(best * 9 / 10, NumberOf(boss, "hp"));
    Strike(session.world, boss, Own(session, boss), damage, session.world.Now());
    Tell(session, out);
    out.Push(NetCall::ON_WILD_BOSS_UPDATE_INFO, {{"reduceHp", damage}});
}

// Robs a member. A player may also join the hunt now, when the boss is already slain.
void RobSomebody(Session& session, const Json& in, Reply& out) {
    Json& boss = Boss(session, in);
    const std::string target = Text(in, "targetGpId");
    if (boss["isDead"] != Robbed || !IsFreeFor(session, boss) || RestSince(session, "fightPlayerTime") > 0 ||
        target == session.gpId || !FindMember(boss, target)) {
        throw Refusal{BadRequest};
    }
    Join(session, boss);
    Rob(session.world, boss, Own(session, boss), *FindMember(boss, target), session.world.Now());
    Info(session)["fightPlayerTime"] = session.world.Now();
    Tell(session, out);
    out.Push(NetCall::ON_WILD_BOSS_UPDATE_INFO, Json::object());
}

void EndRest(Session& session, const Json& in, Reply& out) {
    const bool isFight = Number(in, "type", 1, 2) == 1;
    const char* time = isFight ? "fightBossTime" : "fightPlayerTime";
    const char* count = isFight ? "clearFightBossCount" : "clearFightPlayerCount";
    if (RestSince(session, time) <= 0) throw Refusal{BadRequest};
    const std::size_t cleared = Info(session)[count];
    out.Take(session.Player(), {{Diamonds, NextPrice(session.world, "wildBossFightBossCdCosList", cleared)}});
    Info(session).update({{time, 0}, {count, cleared + 1}});
    Tell(session, out);
}

// Opens a box. The less time has passed since the last one, the more it costs.
void OpenBox(Session& session, const Json& in, Reply& out) {
    Json& info = Info(session);
    const auto type = Number(in, "type", 1, 1 << 30);
    Json& boxes = info["boxList"];
    const auto box =
        std::find_if(boxes.begin(), boxes.end(), [&](const Json& b) { return b["type"] == type; });
    if (box == boxes.end()) throw Refusal{BadRequest};
    const std::int64_t rest = NumberSetting(session.world, "wildBossOpenBoxCdTime");
    const std::int64_t left = NumberOf(info, "openBoxTime") + rest * 60 - session.world.Now();
    if (left > 0) {
        const std::int64_t most = NumberSetting(session.world, "wildBossOpenBoxMaxCost");
        out.Take(session.Player(), {{Diamonds, (left + 59) / 60 * most / rest}});
    }
    (*box)["num"] = NumberOf(*box, "num") - 1;
    if ((*box)["num"] == 0) boxes.erase(box);
    info["openBoxTime"] = session.world.Now();
    const auto row = Row<GameConfigItem>(session.world, [&](const auto& item) { return item.id() == type; });
    constexpr int plainest = 3;
    const std::int64_t worth = 1 << std::max(row.quality() - plainest, 0);
    std::vector<Item> won = {{Diamonds, 15 * worth}, {Coins, 3000 * worth}};
    if (session.world.IsLucky(300)) won.push_back({PlainBall, 1});
    out.Give(session.Player(), won);
    Tell(session, out);
}

void Compose(Session& session, const Json& in, Reply& out) {
    const auto num = Number(in, "num", 1, 999);
    const int needed = NumberSetting(session.world, "dragonBallTransformCount");
    if (in.at("type") != PlainBall || needed < 1) throw Refusal{BadRequest};
    out.Take(session.Player(), {{PlainBall, num * needed}});
    out.Give(session.Player(), {{GreatBall, num}});
}

Json NewWildBossInfo() {
    return {
        {"id", ""},         {"fightBossTime", 0}, {"fightPlayerTime", 0},     {"boxList", Json::array()},
        {"boxCapacity", 5}, {"openBoxTime", 0},   {"clearFightBossCount", 0}, {"clearFightPlayerCount", 0}};
}

Json NewWildBossHunt() {
    return {{"best", 0},     {"team", FirstTeam()}, {"battle", nullptr},
            {"watched", ""}, {"seenHp", 0},         {"news", Json::array()}};
}

}  // namespace

void ResetWildBoss(Session& session, Reply& out) {
    Info(session) = NewWildBossInfo();
    Hunt(session) = NewWildBossHunt();
    Tell(session, out);
}

void TellWildBosses(Session& session, Reply& out) {
    Json& hunt = Hunt(session);
    if (hunt["watched"] == "") return;
    for (const Json& boss : Bosses(session.world)) {
        if (boss["id"] != hunt["watched"] || boss["hp"] >= hunt["seenHp"]) continue;
        out.Push(NetCall::ON_WILD_BOSS_UPDATE_INFO,
                 {{"reduceHp", NumberOf(hunt, "seenHp") - NumberOf(boss, "hp")}});
        hunt["seenHp"] = boss["hp"];
    }
    if (hunt["news"].empty()) return;
    Tell(session, out);
    out.Push(NetCall::ON_SYNC_MESSAGE, std::exchange(hunt["news"], Json::array()));
}

const AtFirst atFirst{{"wildBoss", NewWildBossInfo()}, {"wildBossHunt", NewWildBossHunt()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LOAD_WILD_BOSS_LIST_INFO) = SendBosses;
    on(NetProtocol::ON_CALL_WILD_BOSS, "ballId") = Call;
    on(NetProtocol::ON_LOAD_WILD_BOSS_INFO, "bossId:text lastLoadTime") = SendBoss;
    on(NetProtocol::ON_WILD_BOSS_BATTLE, "bossId:text battleArray:list", WndType::WildBossList) = Start;
    on(NetProtocol::ON_WILD_BOSS_BATTLE_END, "bossId:text damage battleId:text") = End;
    on(NetProtocol::ON_WILD_BOSS_ROB_OTHER_PLAYER, "bossId:text targetGpId:text") = RobSomebody;
    on(NetProtocol::ON_WILD_BOSS_AUTO_BATTLE) = FightByItself;
    on(NetProtocol::ON_WILD_BOSS_CLEAR_COOL_TIME, "type") = EndRest;
    on(NetProtocol::ON_WILD_BOSS_EMBATTLE, "team:list") = [](Session& session, const Json& in, Reply&) {
        Hunt(session)["team"] = ReadTeam(session.Player(), in.at("team"));
    };
    on(NetProtocol::ON_WILD_BOSS_GAME_START) = [](Session& session, const Json&, Reply& out) {
        if (RestSince(session, "fightBossTime") > 0) throw Refusal{BadRequest};
        out.Push(NetCall::ON_WILD_BOSS_HERO_TEAM, ChosenTeam(session.Player(), Hunt(session)["team"]));
    };
    on(NetProtocol::ON_OPEN_WILD_BOSS_BOX, "type") = OpenBox;
    on(NetProtocol::ON_WILD_BOSS_CALL_COMPOSE, "type num") = Compose;
});

}  // namespace lordward::server
