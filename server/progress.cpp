/*
 * Keeps the counters behind a player's tasks. CountDeed drives it after a request: it pays gifts
 * for new levels, measures the player's state afresh, adds the deed to the daily and lifetime
 * counters, and then pushes what has changed. Two kinds of counters share operateTaskInfo:
 * measured ones, which are overwritten with a value computed from the player, and lifetime ones,
 * which only have deeds added to them here. The main-line task has no count of its own but copies
 * one of these counters.
 */
#include "server/progress.h"

#include <algorithm>

#include "game_config_mainline_task.pb.h"
#include "game_config_player_level.pb.h"
#include "net/codes/activities.h"
#include "net/codes/campaign.h"
#include "net/codes/heroes.h"
#include "net/codes/items.h"
#include "net/codes/shop.h"
#include "net/codes/social.h"
#include "server/requests/activities/activities.h"
#include "server/requests/shop/payments.h"
#include "server/requests/shop/shop.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// Computes the player's value for one kind of progress. The tables of tasks name the kinds by these numbers.
struct Measure {
    // Also the taskId under which the value is stored in operateTaskInfo.
    int kind;
    std::int64_t (*of)(const Json& player, const World& world);
};

// Gives 0 for an empty list, and an entry without the key counts as 0.
std::int64_t Highest(const Json& list, const char* key) {
    std::int64_t highest = 0;
    for (const Json& entry : list) highest = std::max(highest, entry.value(key, std::int64_t{0}));
    return highest;
}

// The highest number of entries that the list has ever had: the player may lose some again.
std::int64_t MostOf(const Json& player, const char* list, int kind) {
    // The stored counter is the memory of the old record: with 12 friends once and 10 now, the
    // result stays 12. For this, `kind` must be the number of the measure that calls it.
    return std::max<std::int64_t>(player.at(list).size(), ProgressOf(player.at("operateTaskInfo"), kind));
}

// `value` turns the stars of a wave into what it adds. For waves with 3, 0 and 2 stars, kind 2
// counts those above 0 and gets 2, while kind 3 adds up the stars and gets 5. A chapter without
// waves adds nothing.
template <class Value>
std::int64_t SumOfWaves(const Json& player, Value value) {
    std::int64_t sum = 0;
    for (const Json& chapter : player.at("chapterInfo")) {
        for (const Json& wave : chapter.value("waves", Json::array())) sum += value(wave.value("star", 0));
    }
    return sum;
}

const Measure measures[] = {
    {1, [](const Json& player, const World& world) -> std::int64_t { return PlayerLevel(player, world); }},
    {2,
     [](const Json& player, const World&) { return SumOfWaves(player, [](int star) { return star > 0; }); }},
    {3, [](const Json& player, const World&) { return SumOfWaves(player, [](int star) { return star; }); }},
    {4, [](const Json& player, const World&) -> std::int64_t { return player.at("heroInfo").size(); }},
    {5, [](const Json& player, const World&) { return Highest(player.at("heroInfo"), "level"); }},
    {6,  // the best rank counts, even if it was lost again
     [](const Json& player, const World&) -> std::int64_t {
         return player.at("arenaHistoryRankReward").at("top");
     }},
    {7, [](const Json& player, const World&) { return Highest(player.at("heroInfo"), "starLevel"); }},
    {8, [](const Json& player, const World&) { return Highest(player.at("heroInfo"), "grade"); }},
    {9, [](const Json& player, const World&) { return MostOf(player, "friends", 9); }},
    {10, [](const Json& player, const World&) { return MostOf(player, "equipInfo", 10); }},
    {34, [](const Json& player, const World&) { return player.value("moneyTotal", std::int64_t{0}); }},
};

// Requests that count for a daily task. A battle only counts if the field named by `left` is above 0:
// otherwise it was lost.
struct Deed {
    int code;
    int task;
    // Null means that the request counts whatever its fields say.
    const char* left = nullptr;
};
constexpr Deed deeds[] = {
    {NetProtocol::ON_SERVER_BATTLE_CHECK, 4, "remainHp"},
    {NetProtocol::ON_STORY_SWEEP, 4},
    {NetProtocol::ON_HERO_UPGRADE, 5},
    {NetProtocol::ON_HERO_ONE_UPGRADE, 5},
    {NetProtocol::ON_HERO_STEP_UPGRADE, 5},
    {NetProtocol::ON_HERO_INLAY_HERALDRY, 5},
    {NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, 5},
    {NetProtocol::ON_HERO_UPGRADE_SKILL, 5},
    {NetProtocol::ON_HERO_STAR_UPGRADE, 5},
    {NetProtocol::ON_HERO_UPGRADE_GRADE, 5},
    {NetProtocol::ON_HERO_SKILL_AWAKE, 5},
    {NetProtocol::BUY_COIN, 6},
    {NetProtocol::ON_CALL_ALTAR, 7},
    {NetProtocol::LOST_CLOISTER_BATTLE_START, 8},
    {NetProtocol::LOST_CLOISTER_SWEEP, 8},
    {NetProtocol::TRIAL_STORY_SUBMIT, 9},
    {NetProtocol::TRIAL_STORY_SWEEP, 9},
    {NetProtocol::ON_SEND_WORLD_CHAT_MSG, 10},
    {NetProtocol::ON_EQUIP_STRENGTH, 11},
    {NetProtocol::ON_EQUIP_ONE_SMITHYSTRENG, 11},
    {NetProtocol::ON_FRIEND_GIVE_STRENGTH, 20},
    {NetProtocol::ON_FRIEND_GIVE_STRENGTH_ALL, 20},
};
constexpr int morning = 6;     // the trader comes from this hour on to a player who does something
constexpr int lifetime = 100;  // a daily task's counter for all time has a number higher by this

Json& Counter(Json& list, std::int64_t id) { return EntryOf(list, {{"taskId", id}}, {{"taskValue", 0}}); }

void MeasureMainLine(const World& world, Json& player) {
    Json& step = player["mainlineInfo"];
    // The task's row names the counter to copy. If no row has the task's id, the old value stays.
    const auto* row =
        FindRow<GameConfigMainlineTask>(world, [&](const auto& all) { return all.id() == step["id"]; });
    if (row) step["value"] = ProgressOf(player["operateTaskInfo"], row->taskid());
}

// The gifts for a new level are sent before the experience: when the client hears of the experience, it shows
// what the level has brought.
void PayForLevels(const World& world, Json& player, Reply& out) {
    const int level = PlayerLevel(player, world);
    // A player without a paidLevel counts as paid up to his present level, so he gets no gifts for
    // the levels before it.
    const int paid = player.value("paidLevel", level);
    // Never goes down, so a level isn't paid twice.
    player["paidLevel"] = std::max(level, paid);
    if (level <= paid) return;
    Reply gifts;
    for (const auto& row : Rows<GameConfigPlayerLevel>(world).root()) {
        // Several levels can be gained at once: from paid level 7 to level 9, the rows of 8 and 9
        // are both given.
        if (row.level() > paid && row.level() <= level) gifts.Give(player, Price(row.rewardinfo()), false);
    }
    Json& news = out.json["notifyList"];
    // The gifts went into a reply of their own. The news that was already waiting is put behind
    // them, and the joined list then takes the place of the old one.
    for (const Json& later : news) gifts.json["notifyList"].push_back(later);
    news = std::move(gifts.json["notifyList"]);
}

// The result refers to the entry inside the list, so use or copy it before the list grows again.
const Json& Add(Json& list, std::int64_t id, std::int64_t count) {
    Json& counter = Counter(list, id);
    AddTo(counter["taskValue"], count);
    return counter;
}

}  // namespace

// A counter that doesn't exist yet reads as 0.
std::int64_t ProgressOf(const Json& list, std::int64_t id) {
    const Json* entry = FindBy(list, "taskId", id);
    return entry ? NumberOf(*entry, "taskValue") : 0;
}

Json MeasureProgress(const World& world, Json& player) {
    Json changed = Json::array();
    Json& counters = player["operateTaskInfo"];
    for (const Measure& measure : measures) {
        const std::int64_t value = measure.of(player, world);
        // Since a missing counter reads as 0, a measure that is still 0 neither creates an entry
        // nor counts as a change.
        if (value == ProgressOf(counters, measure.kind)) continue;
        Json& counter = Counter(counters, measure.kind);
        counter["taskValue"] = value;
        changed.push_back(counter);
    }
    // Has to follow the loop, because it copies a counter that the loop may just have renewed.
    MeasureMainLine(world, player);
    return changed;
}

void CountDeed(Session& session, int code, const Json& in, Reply& out) {
    Json* player = session.world.Player(session.gpId);
    if (!player) return;
    // Comes before the measuring, so that what the gifts add to the player is measured in the same
    // call.
    PayForLevels(session.world, *player, out);
    // A copy, since the measuring changes this object in place.
    const Json before = (*player)["mainlineInfo"];
    Json changed = MeasureProgress(session.world, *player);
    for (const Deed& deed : deeds) {
        // For a deed with a field name, a missing field reads as 0, so the battle doesn't count.
        if (deed.code != code || (deed.left && in.value(deed.left, 0.0) <= 0)) continue;
        // One request can stand for several deeds: a reply with times 5 adds 5, and one with times
        // 0 still adds 1.
        const std::int64_t count = std::max<std::int64_t>(out.times, 1);
        out.Push(NetCall::ON_DAILY_UPDATE, Add((*player)["dailyTaskInfo"], deed.task, count));
        // The same deed is counted twice under different numbers: task 5 is 5 in the daily list
        // and 105 here. That keeps it apart from the measured kinds, whose numbers are all below
        // 100.
        changed.push_back(Add((*player)["operateTaskInfo"], lifetime + deed.task, count));
        MeetTrader(session, morning, out);
    }
    CountForActivities(session, out);
    if (!changed.empty()) out.Push(NetCall::ON_MAIN_LINE_TASK_UPDATE, changed);
    TellWarTokens(session, changed, out);
    // The client is told about the main-line task only if its object differs from the copy taken
    // above.
    if ((*player)["mainlineInfo"] != before)
        out.Change(*player, {{"mainlineInfo", (*player)["mainlineInfo"]}});
}

Json StaminaGifts(const World& world) {
    // The start of the present day, found by going back one day from the start of the next.
    const std::int64_t midnight = world.NextDay() - day;
    Json gifts = Json::array();
    for (const Json& hours : Setting(world, "dailyTaskPhysicPowerTimeConfig")) {
        // The settings give hours of the day, which become points in time: a begin of 12 is
        // midnight plus 12 hours.
        gifts.push_back({{"id", hours["id"]},
                         {"begin", midnight + hour * hours["begin"].get<int>()},
                         {"end", midnight + hour * hours["end"].get<int>()}});
    }
    return gifts;
}

}  // namespace lordward::server
