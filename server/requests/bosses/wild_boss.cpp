// What players do about the wild bosses: they call, fight and rob, and open their boxes.
#include "server/requests/bosses/wild_boss.h"

#include <algorithm>
#include <utility>

#include "game_config_item.pb.h"
#include "net/codes/bosses.h"
#include "net/codes/player.h"
#include "server/profile.h"
#include "server/requests/bosses/bosses.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// The first refuses an id that isn't in the list, the second a fight against a boss who is no
// longer Live.
constexpr int bossGone = 7302, bossSettled = 7311;

// Tell sends the whole of Info to the client. Hunt isn't part of that, so what the client needs
// from it goes out in other messages.
Json& Info(const Session& session) { return session.Player()["wildBoss"]; }
Json& Hunt(const Session& session) { return session.Player()["wildBossHunt"]; }

// Bosses may add to the list, so don't keep the pointer across another call of it.
Json* FindBoss(Session& session, const std::string& id) { return FindBy(Bosses(session.world), "id", id); }

Json& Boss(Session& session, const Json& in) {
    Json* boss = FindBoss(session, Text(in, "bossId"));
    if (!boss) throw Refusal{bossGone};
    return *boss;
}

Json* FindMember(Json& boss, const std::string& gpId) { return FindBy(boss["members"], "gpId", gpId); }

void Tell(Session& session, Reply& out) { out.Change(session.Player(), {{"wildBoss", Json(Info(session))}}); }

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
    // Read before List, so that the client is told even if bringing the bosses up to date has
    // already emptied the id.
    const bool isHunting = Info(session)["id"] != "";
    const Json list = List(session.world);
    if (isHunting && !FindBy(list["bossInfo"], "id", Info(session)["id"])) {
        Info(session)["id"] = "";
        Tell(session, out);
    }
    out.Push(NetCall::ON_LOAD_FIELD_BOSS_LIST_INFO, list);
}

void Call(Session& session, const Json& in, Reply& out) {
    constexpr int seen = 24;  // the message's type
    const auto ball = Number(in, "ballId", PlainBall, GreatBall);
    if (ball != PlainBall && ball != GreatBall) throw Refusal{BadRequest};
    out.Take(session.Player(), {{ball, 1}});
    const Json boss = CallBoss(session.world, ball == GreatBall, session.Player()["name"]);
    Bosses(session.world).push_back(boss);
    // Built once for all players, and after the new boss is in the list.
    const Json list = List(session.world);  // for players who look at their list right now
    for (const auto& [gpId, player] : session.world.players) {
        if (gpId != session.gpId) Tell(session.world, gpId, NetCall::ON_LOAD_FIELD_BOSS_LIST_INFO, list);
    }
    out.Push(NetCall::ON_SYNC_MESSAGE,
             Json::array({{{"type", seen}, {"content", {{"type", 1}, {"bossId", boss["configId"]}}}}}));
}

// Works on a copy, so the renaming and erasing below leave the world's boss alone. Logs from the
// very second of lastLoadTime are skipped; with 0 all are sent. The player's own logs are those in
// which he acted or was the target.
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
    // Remembers the health that the client now shows; TellWildBosses reports further losses from
    // there.
    Hunt(session).update({{"watched", data["id"]}, {"seenHp", data["hp"]}});
    out.Push(NetCall::ON_LOAD_WILD_BOSS_INFO, data);
}

// Seconds of rest still left; 0 or less means rested. With a setting of 10 minutes, a fight at
// 1000 and the time 1300 it is 1000 + 600 - 1300 = 300.
std::int64_t RestSince(const Session& session, const char* key) {
    return NumberOf(Info(session), key) + NumberSetting(session.world, "wildBossFightCdTime") * 60 -
           session.world.Now();
}

// Whether the player may fight this boss: he fights one at a time.
bool IsFreeFor(const Session& session, const Json& boss) {
    const Json& current = Info(session)["id"];
    return current == "" || current == boss["id"];
}

// A boss who isn't Live is always refused as settled, even if the player is also tired or bound to
// another boss.
void MustFight(const Session& session, const Json& boss) {
    if (!IsFreeFor(session, boss) || boss["isDead"] != Live || RestSince(session, "fightBossTime") > 0) {
        throw Refusal{boss["isDead"] == Live ? int{BadRequest} : bossSettled};
    }
}

// A new boss starts with no best damage and the first prices for ending rests. The times stay, so
// changing the boss doesn't shorten a rest.
void Join(Session& session, Json& boss) {
    Json& info = Info(session);
    if (info["id"] != boss["id"]) {
        Hunt(session)["best"] = 0;
        info.update({{"id", boss["id"]}, {"clearFightBossCount", 0}, {"clearFightPlayerCount", 0}});
    }
    Own(session, boss);
}

// The rest counts from the start of a fight, not from its end.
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
    // End limits the damage to this health, whatever others do to the boss meanwhile.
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
    // Looks for the boss of the hunt and ignores the bossId of the message. If he is no longer
    // there or is Gone, the score stays 0, but the coins below are still paid.
    Json* boss = FindBoss(session, Info(session)["id"]);
    if (boss && (*boss)["isDead"] != Gone) {
        const std::int64_t before = NumberOf(Own(session, *boss), "score");
        // The damage counts up to the health that the boss had when the fight began; older save files lack
        // it.
        const std::int64_t most = hunt.value("health", NumberOf(*boss, "hp"));
        Strike(session.world, *boss, Own(session, *boss), std::min(damage, most), session.world.Now());
        score = NumberOf(Own(session, *boss), "score") - before;
    }
    // Damage of 500,000 brings 1500 + 5000 = 6500 coins; from 1,000,000 on it stays at 11,500.
    const std::vector<Item> won = {{Coins, 1500 + std::min<std::int64_t>(damage / 100, 10000)}};
    out.Give(session.Player(), won, false);
    out.Push(NetCall::ON_WILD_BOSS_RESULT, {{"deltaScore", score}, {"rewardInfo", RewardList(won)}});
}

// An automatic fight deals a little less damage than the player's best one.
void FightByItself(Session& session, const Json&, Reply& out) {
    Json& boss = Boss(session, {{"bossId", Info(session)["id"]}});
    const std::int64_t best = NumberOf(Hunt(session), "best");
    // Join sets the best damage to 0 for a new boss, so the player must first fight him in person.
    if (best == 0) throw Refusal{BadRequest};
    MustFight(session, boss);
    Begin(session, boss);
    // A best damage of 1000 gives 900, or less if the boss has less health. The best itself stays
    // as it is, so repeated automatic fights don't grow weaker.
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
    // The victim is looked up again, as Join may have added the robber to the members and moved
    // them. Own adds nobody here, so it can't disturb the victim's reference.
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
    // The price depends on how often this kind of rest was ended during the present hunt; fights
    // and robberies count separately.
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
        // Each begun minute costs its part of the highest price. With a rest of 30 minutes, a
        // highest price of 60 and 61 seconds left it is 2 * 60 / 30 = 4.
        out.Take(session.Player(), {{Diamonds, (left + 59) / 60 * most / rest}});
    }
    (*box)["num"] = NumberOf(*box, "num") - 1;
    // An entry without boxes goes away. The iterator is invalid from here on, so the code below
    // uses type instead.
    if ((*box)["num"] == 0) boxes.erase(box);
    info["openBoxTime"] = session.world.Now();
    const auto row = Row<GameConfigItem>(session.world, [&](const auto& item) { return item.id() == type; });
    constexpr int plainest = 3;
    // Doubles with each quality above 3: quality 3 or less gives 1, and 5 gives 4, which means 60
    // diamonds and 12,000 coins.
    const std::int64_t worth = 1 << std::max(row.quality() - plainest, 0);
    std::vector<Item> won = {{Diamonds, 15 * worth}, {Coins, 3000 * worth}};
    if (session.world.IsLucky(300)) won.push_back({PlainBall, 1});
    out.Give(session.Player(), won);
    Tell(session, out);
}

// With a setting of 5, three great balls take 15 plain ones. A setting below 1 is refused, since
// great balls would then cost nothing.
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

// The health is missing here because Start adds it. A null battle means that there is no fight to
// end.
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

// Nothing is sent until the player has looked at a boss; until then the news stay stored too.
void TellWildBosses(Session& session, Reply& out) {
    Json& hunt = Hunt(session);
    if (hunt["watched"] == "") return;
    for (const Json& boss : Bosses(session.world)) {
        if (boss["id"] != hunt["watched"] || boss["hp"] >= hunt["seenHp"]) continue;
        // If the client saw 900 and the boss has 650, it hears of 250. seenHp then follows, so no
        // loss is reported twice.
        out.Push(NetCall::ON_WILD_BOSS_UPDATE_INFO,
                 {{"reduceHp", NumberOf(hunt, "seenHp") - NumberOf(boss, "hp")}});
        hunt["seenHp"] = boss["hp"];
    }
    if (hunt["news"].empty()) return;
    Tell(session, out);
    // Hands the stored news over and leaves an empty list, so they go out once.
    out.Push(NetCall::ON_SYNC_MESSAGE, std::exchange(hunt["news"], Json::array()));
}

// The same builders serve ResetWildBoss, so a new field needs adding in one place only.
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
    // Sends the team but begins no fight: the rest and the battle start with ON_WILD_BOSS_BATTLE.
    on(NetProtocol::ON_WILD_BOSS_GAME_START) = [](Session& session, const Json&, Reply& out) {
        if (RestSince(session, "fightBossTime") > 0) throw Refusal{BadRequest};
        out.Push(NetCall::ON_WILD_BOSS_HERO_TEAM, ChosenTeam(session.Player(), Hunt(session)["team"]));
    };
    on(NetProtocol::ON_OPEN_WILD_BOSS_BOX, "type") = OpenBox;
    on(NetProtocol::ON_WILD_BOSS_CALL_COMPOSE, "type num") = Compose;
});

}  // namespace lordward::server
