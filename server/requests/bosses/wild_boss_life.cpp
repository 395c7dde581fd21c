// The wild bosses' own life: they come, made-up players fight them, and they leave boxes behind.
#include <algorithm>

#include "game_config_wild_boss.pb.h"
#include "net/codes/bosses.h"
#include "server/line_codec.h"
#include "server/people.h"
#include "server/profile.h"
#include "server/requests/bosses/wild_boss.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// Keeps the wild bosses going without a timer: Bosses replays for each boss the steps missed since
// its updated time, then fills up the list. A boss is Live until its health runs out, then Robbed
// while its fighters take points from one another, then Gone; a Live boss whose deadline passes
// goes straight to Gone. Strike, Rob and SetState take the time as a parameter, so replayed steps
// bear the times at which they were due. Real players learn of stages and rewards through the news
// in their wildBossHunt record, and their wildBoss record holds the boxes they won.
enum Message { Settled = 23, StateChange = 25 };
enum LogType { Fight = 1, Robbery = 2 };

// Both are in seconds: how long a slain boss can be robbed, and how long a boss then stays Gone.
constexpr int robTime = 600, awayTime = 300;
constexpr std::int64_t stepSeconds = 15;  // between two actions of made-up players
constexpr std::size_t fewest = 3, mostLogs = 60;

WildBossEntity RowOf(const World& world, const Json& boss) {
    return Row<GameConfigWildBoss>(world, [&](const auto& row) { return row.id() == boss["configId"]; });
}

// Full health grows with the square of the level plus an offset. With a ratio of [5, 100], a row
// health of 1000 and level 3 it's 1000 * 8 * 8 / 100 = 640. The result is at least 1, because
// Strike divides by it.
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

// Ranks follow the order, so equal scores get different ranks and the earlier member keeps the
// better one. The sort moves members within the array: a reference taken before it may show
// another member afterwards.
void SortMembers(Json& boss) {
    Json& members = boss["members"];
    std::stable_sort(members.begin(), members.end(),
                     [](const Json& a, const Json& b) { return a["score"] > b["score"]; });
    for (std::size_t i = 0; i < members.size(); ++i) members[i]["rank"] = i + 1;
}

// Draws four people and skips repeated ones, so a boss starts with one to four members. A deadline
// of 0 means that the stage has no end: a stable boss lives until it's slain.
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
    // Counts back from midnight. At 00:00:00 of a 24-hour day 86399 / 3600 = 23 gives hour 0, and
    // in the last second 0 / 3600 gives hour 23. Without the - 1, midnight itself would give -1.
    const std::int64_t hour = 23 - (world.NextDay() - world.Now() - 1) / 3600;
    // The end hour is excluded: [18, 21] lasts from 18:00 until just before 21:00.
    return hours.size() >= 2 && hours[0] <= hour && hour < hours[1];
}

void AddLog(Json& boss, LogType type, std::int64_t time, std::int64_t score, const Json& who,
            const Json& whom = nullptr) {
    Json message = {{"battleGpId", who["gpId"]}, {"battleName", who["name"]}};
    if (!whom.is_null()) message.update({{"targetGpId", whom["gpId"]}, {"targetName", whom["name"]}});
    Json& logs = boss["logs"];
    logs.insert(
        logs.begin(),
        Json{{"id", RandomHex(6)}, {"type", type}, {"time", time}, {"deltaScore", score}, {"msg", message}});
    // The newest entry stands first, so the oldest is dropped from the end. One is enough, as each
    // call adds just one.
    if (logs.size() > mostLogs) logs.erase(logs.end() - 1);
}

// Leaves a message for all real players who fight the boss; their next heartbeat brings it.
void TellMembers(World& world, const Json& boss, const Json& message) {
    for (const Json& member : boss["members"]) {
        Json* player = world.Player(member["gpId"]);
        if (player) (*player)["wildBossHunt"]["news"].push_back(message);
    }
}

// The new stage is counted from the given time, not from now. If a boss was slain at 1000, robbery
// ends at 1600 and its absence at 1900, even if all of this is replayed much later.
void SetState(World& world, Json& boss, WildBossState state, std::int64_t time, int seconds) {
    boss.update({{"isDead", state}, {"began", time}, {"deadline", time + seconds}});
    TellMembers(world, boss, {{"type", StateChange}, {"id", boss["id"]}, {"isDead", state}});
}

// How many boxes a place brings; the client computes the same.
int BoxesOf(const World& world, std::int64_t rank, std::size_t members) {
    const auto all = static_cast<double>(members), place = static_cast<double>(rank);
    // Small groups get boxes by place alone: with a list of [5, 3, 1], rank 2 gets 3 boxes and
    // rank 4 none.
    if (members <= std::size_t(NumberSetting(world, "wildBossRewardBoxTopPlayers"))) {
        const Json boxes = Setting(world, "wildBossTop3Reward");
        return static_cast<std::size_t>(rank) <= boxes.size()
                   ? boxes[static_cast<std::size_t>(rank - 1)].get<int>()
                   : 0;
    }
    // In larger groups the ranges are fractions of the member count, without their start and with
    // their end. With 20 members, 0.25 to 0.5 covers the ranks 6 to 10. The first range that fits
    // decides.
    for (const Json& range : Setting(world, "wildBossRewardRange")) {
        if (range["start"].get<double>() * all < place && place <= range["end"].get<double>() * all) {
            return range["boxCount"];
        }
    }
    return 0;
}

// Pays real members by rank, so the ranks must be up to date from the last SortMembers. Clearing
// the id releases the player from this boss.
void Settle(World& world, Json& boss) {
    const WildBossEntity row = RowOf(world, boss);
    for (const Json& member : boss["members"]) {
        Json* player = world.Player(member["gpId"]);
        if (!player) continue;
        const int boxes = BoxesOf(world, member["rank"], boss["members"].size());
        // Holds one entry, or none if the rank brings no boxes; such a player still gets the
        // Settled news, with an empty reward.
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
        // The stable boss is replaced in its own place in the list. The new one was updated just
        // now, so the replay stops there.
        if (isStable) boss = NewBoss(world, row, "");
        return isStable;
    }
    const bool isSlain = boss["isDead"] == Robbed;
    if (isSlain) {
        Settle(world, boss);
    } else {
        // Nobody has slain this boss, so there are no boxes; its real fighters are only released.
        for (const Json& member : boss["members"]) {
            if (Json* player = world.Player(member["gpId"])) (*player)["wildBoss"]["id"] = "";
        }
    }
    SetState(world, boss, Gone, time, awayTime);
    // A slain boss that isn't stable leaves the list at once. One that ran out of time stays as
    // Gone for awayTime, and the next call for it removes it.
    return isStable || !isSlain;
}

// Gives a reference into the members, not a copy, so that Strike and Rob can change the score.
// NewBoss makes sure that there is at least one.
Json& Somebody(World& world, Json& boss) { return world.OneOf(boss["members"]); }

// The next action of a made-up player, or the end of the boss's stage. Returns whether the boss stays in the
// list.
bool Step(World& world, Json& boss, std::int64_t time) {
    if (boss["deadline"] != 0 && time >= boss["deadline"]) return EndStage(world, boss, time);
    if (boss["isDead"] == Gone) return true;
    Json& member = Somebody(world, boss);
    // If the draw falls on a real player, the step passes without action.
    if (!IsMadeUp(member["gpId"])) return true;
    if (boss["isDead"] == Live) {
        // A blow takes a few thousandths of full health: 7 drawn for 10000 gives 70. It's cut to
        // the health that is left.
        const std::int64_t damage = NumberOf(boss, "maxHp") * world.Draw(3, 14) / 1000;
        Strike(world, boss, member, std::min(damage, NumberOf(boss, "hp")), time);
    } else if (Json& victim = Somebody(world, boss); member["gpId"] != victim["gpId"] && time % 4 == 0) {
        // The time test thins out the robberies. Steps are usually 15 seconds apart, so one in
        // four has a time divisible by 4: after 1200 the next is 1260. The same member drawn twice
        // does nothing.
        Rob(world, boss, member, victim, time);
    }
    return true;
}

// When the next step comes: after the usual time, or earlier if the boss's stage ends before.
std::int64_t TimeOfNextStep(const Json& boss) {
    const std::int64_t last = NumberOf(boss, "updated"), deadline = NumberOf(boss, "deadline");
    // With the last step at 100, a deadline of 108 gives 108, and one of 0 or 200 gives 115.
    return deadline > last ? std::min(last + stepSeconds, deadline) : last + stepSeconds;
}

// Makes up for all steps until now. Returns whether the boss stays in the list.
bool CatchUp(World& world, Json& boss) {
    // Limits the work of one call to at most 50 minutes of usual steps. A longer gap is made up in
    // later calls, because updated keeps the progress.
    constexpr int mostSteps = 200;
    for (int step = 0; step < mostSteps && TimeOfNextStep(boss) <= world.Now(); ++step) {
        const std::int64_t time = TimeOfNextStep(boss);
        // Must come before Step, which may put a new boss here with its own updated time; writing
        // it afterwards would set the new boss back into the past.
        boss["updated"] = time;
        if (!Step(world, boss, time)) return false;
    }
    return true;
}

}  // namespace

// The call may remove, replace or add bosses, so references to bosses from an earlier call must
// not be used after it.
Json& Bosses(World& world) {
    Json& bosses = world.wildBosses;
    const auto& rows = Rows<GameConfigWildBoss>(world).root();
    if (rows.empty()) return bosses;
    // Stable bosses are made only for an empty list; later EndStage renews them in place.
    if (bosses.empty()) {
        for (const auto& row : rows) {
            if (row.isstable() > 0) bosses.push_back(NewBoss(world, row, ""));
        }
    }
    for (std::size_t i = 0; i < bosses.size();) {
        // After a removal the next boss has moved to index i, so i stays.
        CatchUp(world, bosses[i]) ? ++i : (bosses.erase(i), i);
    }
    while (bosses.size() < fewest + 1) {
        const Person& person = world.OneOf(People());
        Json boss = CallBoss(world, false, person.name);
        // The others have fought this boss for a while already.
        boss["updated"] = world.Now() - world.Draw(10, 90) * stepSeconds;
        // The result isn't needed. A blow takes at most 14 thousandths, so a kill needs at least
        // 72 steps, and the 40 steps of robbery after it don't fit into the 90 at most that are
        // replayed.
        CatchUp(world, boss);
        bosses.push_back(boss);
    }
    return bosses;
}

Json CallBoss(World& world, bool isGreat, const Json& summoner) {
    const bool isPeak = isGreat || IsPeak(world);
    // These are copies, so the peak weights below leave the configuration as it is.
    std::vector<WildBossEntity> rows;
    for (const auto& row : Rows<GameConfigWildBoss>(world).root()) {
        if (row.isstable() > 0) continue;
        rows.push_back(row);
        if (isPeak) rows.back().set_weight(row.peakweight());
    }
    return NewBoss(world, *DrawRow(world, rows), summoner);
}

// Changes only a copy: the stored deadline must remain, since Step needs it to remove the boss.
Json Told(const World& world, const Json& boss) {
    Json told = boss;
    if (boss["isDead"] == Gone && RowOf(world, boss).isstable() == 0) told["deadline"] = 0;
    return told;
}

// Adds the player as a member on first use. Joining may move the other members in memory, so no
// reference to one should be held across this call.
Json& Own(const Session& session, Json& boss) {
    Json& members = boss["members"];
    if (Json* own = FindBy(members, "gpId", session.gpId)) return *own;
    members.push_back(Member(DescribePlayer(session)));
    SortMembers(boss);
    return *FindBy(members, "gpId", session.gpId);
}

void Strike(World& world, Json& boss, Json& member, std::int64_t damage, std::int64_t time) {
    const std::int64_t most = NumberOf(boss, "maxHp");
    // The score is the damage in thousandths of full health, rounded to the nearest and at least
    // 1. With a full health of 20000, 130 damage gives 140000 / 20000 = 7, and 5 damage gives 0,
    // raised to 1.
    const std::int64_t score = std::max<std::int64_t>((damage * 1000 + most / 2) / most, 1);
    boss["hp"] = std::max<std::int64_t>(NumberOf(boss, "hp") - damage, 0);
    member["score"] = NumberOf(member, "score") + score;
    // A copy, because SortMembers may leave another player behind the reference, and the killer's
    // name is read after it.
    const Json who = member;
    AddLog(boss, Fight, time, score, who);
    SortMembers(boss);
    // Only the blow that ends the Live stage names the killer. Later blows still score, but don't
    // start the robbery time anew.
    if (boss["hp"] > 0 || boss["isDead"] != Live) return;
    boss.update({{"killer", who["name"]}, {"killTime", time}});
    SetState(world, boss, Robbed, time, robTime);
}

void Rob(World& world, Json& boss, Json& robber, Json& victim, std::int64_t time) {
    constexpr std::int64_t share = 8, least = 10;
    // An eighth of the victim's score, but at least 10: from 160 the robber takes 20, from 40 he
    // takes 10. From 4 he also gets 10, while the victim stops at 0.
    const std::int64_t held = NumberOf(victim, "score"), score = std::max(held / share, least);
    victim["score"] = std::max<std::int64_t>(held - score, 0);
    robber["score"] = NumberOf(robber, "score") + score;
    AddLog(boss, Robbery, time, score, robber, victim);
    for (const Session& player : PlayersIn(world, boss)) {
        if (robber["gpId"] != player.gpId)
            Tell(world, player.gpId, NetCall::ON_WILD_BOSS_UPDATE_INFO, Json::object());
    }
    // Comes last, because robber and victim refer to places in the array that the sort rearranges.
    SortMembers(boss);
}

}  // namespace lordward::server
