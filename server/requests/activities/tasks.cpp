/*
 * Checks the claims for daily tasks, main line tasks, achievements and score boxes, and pays their
 * rewards. A handler finds the table row, compares the player's progress with it, records the
 * claim and gives the reward; a failed check throws a Refusal. Claimed daily tasks raise
 * dailyTaskScore and achievements bring AchievementPoints, and OpenBox measures its boxes by these
 * two totals. EndTaskDay goes through the daily tasks and boxes once more for what was earned but
 * not claimed, so it needs the lists and the score of the ended day before they are reset.
 */
#include <algorithm>

#include "game_config_achieve_task.pb.h"
#include "game_config_daily_task.pb.h"
#include "game_config_mainline_task.pb.h"
#include "game_config_task_score_box.pb.h"
#include "game_config_vip_level.pb.h"
#include "net/codes/activities.h"
#include "server/progress.h"
#include "server/requests/activities/activities.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

enum TaskStatus { DailyTaken = 2000, AchieveTaken = 5300, AchieveBoxTaken = 5302 };
// Ids of daily tasks with rules of their own: the first depends on the hour, the second on the VIP
// level, the last two on a card the player holds.
enum { StaminaGift = 1, VipGift = 2, MonthCardGift = 3, LifeCardGift = 15 };
constexpr int arenaPlace = 6;  // the one kind of progress where less is better

bool IsReached(const Json& player, int kind, std::int64_t target) {
    const std::int64_t value = ProgressOf(player.at("operateTaskInfo"), kind);
    // With a target of 100, place 80 is enough and 150 isn't. Place 0 must be ruled out, or it
    // would pass as better than the first.
    return kind == arenaPlace ? value != 0 && value <= target : value >= target;
}

// Adds an id to one of the player's lists; if it is there already, refuses the request with the status.
void MarkTaken(Json& player, const char* list, std::int64_t id, int status, Reply& out) {
    Json taken = player[list];
    // Callers run this before they give the reward, so a repeated claim ends here with nothing
    // paid.
    if (Holds(taken, id)) throw Refusal{status};
    taken.push_back(id);
    out.Change(player, {{list, taken}});
}

// Returns the last row whose score the player has reached, so the rows must be in rising order:
// with scores 0, 100 and 300, a vipScore of 150 gives the second. The row of level 0 fits any
// score; without a fitting row the result is null.
const VipLevelEntity* VipLevelOf(const World& world, const Json& player) {
    const VipLevelEntity* level = nullptr;
    for (const auto& row : Rows<GameConfigVipLevel>(world).root()) {
        if (row.level() == 0 || row.score() <= player["vipScore"].get<int>()) level = &row;
    }
    return level;
}

void TakeStamina(Session& session, const DailyTaskEntity& row, Reply& out) {
    Json& player = session.Player();
    const std::int64_t now = session.world.Now();
    for (const Json& gift : StaminaGifts(session.world)) {
        // Both bounds are excluded: a claim in the very second of begin or end doesn't count.
        if (now <= gift["begin"] || now >= gift["end"]) continue;
        // Records the id of the gift, not of the task, so that each of the day's gifts can be
        // claimed once under the same task id.
        MarkTaken(player, "physicPowerRecord", gift["id"], DailyTaken, out);
        return out.Give(player, Price(row.rewardinfo()));
    }
    throw Refusal{BadRequest};
}

void TakeDaily(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto id = Number(in, "taskId", 1, 1 << 30);
    const auto row =
        Row<GameConfigDailyTask>(session.world, [&](const auto& all) { return all.taskid() == id; });
    if (id == StaminaGift) return TakeStamina(session, row, out);
    const VipLevelEntity* vip = id == VipGift ? VipLevelOf(session.world, player) : nullptr;
    // For the VIP gift, the VIP level itself is compared with the target, and the reward comes
    // from the row of that level. Other tasks use the counted progress and their own reward.
    const std::int64_t done = vip ? vip->level() : ProgressOf(player["dailyTaskInfo"], id);
    if (done < row.target() || PlayerLevel(session) < row.openlevel()) throw Refusal{BadRequest};
    MarkTaken(player, "dailyTaskFinish", id, DailyTaken, out);
    // A negative activescore counts as 0, so a claim can't lower the day's score.
    const int score = player["dailyTaskScore"].get<int>() + std::max(row.activescore(), 0);
    out.Change(player, {{"dailyTaskScore", score}});
    out.Give(player, vip ? Price(vip->rewardgift()) : Price(row.rewardinfo()));
}

void TakeMainLine(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto id = Number(in, "mainlineId", 1, 1 << 30);
    const auto isRow = [&](const auto& all) { return all.id() == id; };
    const auto row = Row<GameConfigMainlineTask>(session.world, isRow);
    // Only the current task can be claimed. No list of claimed ids is needed, because moving on to
    // the next id makes a second claim fail here.
    if (player["mainlineInfo"]["id"] != id || !IsReached(player, row.taskid(), row.targetvalue())) {
        throw Refusal{BadRequest};
    }
    // The chain runs through preid: the next task is the one that names this id as its
    // predecessor. After the last one the id becomes 0.
    const auto* next =
        FindRow<GameConfigMainlineTask>(session.world, [&](const auto& all) { return all.preid() == id; });
    player["mainlineInfo"] = {{"id", next ? next->id() : 0}, {"value", 0}};
    // Runs once the new id is in place and before mainlineInfo is sent, so the client gets the
    // state after the measuring.
    MeasureProgress(session.world, player);
    out.Give(player, Price(row.rewardinfo()));
    out.Change(player, {{"mainlineInfo", player["mainlineInfo"]}});
}

void TakeAchievement(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto row =
        Row<GameConfigAchieveTask>(session.world, [&](const auto& all) { return all.id() == id; });
    if (!IsReached(player, row.taskid(), row.target())) throw Refusal{BadRequest};
    MarkTaken(player, "achieveTaskIds", id, AchieveTaken, out);
    out.Give(player, Price(row.rewardinfo()));
    // The score is stored as text, and std::stoi throws if it doesn't start with a number, so
    // every row needs one.
    out.Give(player, {{AchievementPoints, std::stoi(row.achievescore())}}, false);
}

enum BoxType { OfAchievements = 1, OfDay = 2 };

template <int Type>
void OpenBox(Session& session, const Json& in, Reply& out) {
    constexpr bool isDaily = Type == OfDay;
    Json& player = session.Player();
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto box = Row<GameConfigTaskScoreBox>(
        session.world, [&](const auto& all) { return all.id() == id && all.type() == Type; });
    // Neither total is spent on a box, so one score can open all boxes up to it, each of them
    // once.
    const std::int64_t score =
        isDaily ? player["dailyTaskScore"].get<std::int64_t>() : ItemCount(player, AchievementPoints);
    if (score < box.targetscore()) throw Refusal{BadRequest};
    MarkTaken(player, isDaily ? "dailyTaskBoxIds" : "achieveBoxIds", id,
              isDaily ? int{BoxTaken} : int{AchieveBoxTaken}, out);
    out.Give(player, Price(box.rewardinfo()));
}

// Until when the player's card brings the gift that this task stands for; 0 for any other task. For a player
// who stays away, the gifts of the card for life are kept for a month.
std::int64_t EndOfCard(const Json& player, int task, std::int64_t dayEnd) {
    if (task == MonthCardGift) return player.at("monthCardInfo").value("end", std::int64_t{0});
    const bool isForLife = task == LifeCardGift && player.at("lifeLongCardInfo").value("bought", false);
    // The ended day plus 29 more make the 30 days that are kept.
    return isForLife ? dayEnd + 29 * day : 0;
}

// Takes every task but LifeCardGift for the monthly card. EndTaskDay asks only if EndOfCard gave a
// date late enough, which the 0 of other tasks isn't.
bool IsCardGiftTaken(const Json& player, int task) {
    return task == LifeCardGift ? player.at("lifeLongCardInfo").value("received", false)
                                : player.at("monthCardInfo").value("todayFinish", 0) == 1;
}

}  // namespace

void EndTaskDay(Session& session) {
    const Json& player = session.Player();
    const int level = PlayerLevel(session);
    const auto dayEnd = player.at("nextResetTime").get<std::int64_t>();
    // The end of the last full day that has passed. If NightsPassed gives 3, it lies two days
    // after dayEnd and the loop below can pay two days without a login; if it gives 1, none.
    const std::int64_t lastDay = dayEnd + (NightsPassed(session.world, dayEnd) - 1) * day;
    std::vector<Item> left;
    int score = player.at("dailyTaskScore");
    for (const auto& row : Rows<GameConfigDailyTask>(session.world).root()) {
        const bool isGift = row.target() == 0;  // only for players who log in that day
        if (isGift || level < row.openlevel() || Holds(player.at("dailyTaskFinish"), row.taskid())) continue;
        const std::int64_t cardEnd = EndOfCard(player, row.taskid(), dayEnd);
        for (std::int64_t end = dayEnd; end < std::min(cardEnd, lastDay); end += day) {
            AddItems(left, Price(row.rewardinfo()));  // a day without a login
        }
        // The gift of the ended day itself is due if the card was still valid after that day
        // began.
        const bool isCardGiftLeft = cardEnd > dayEnd - day && !IsCardGiftTaken(player, row.taskid());
        const bool isDone = ProgressOf(player.at("dailyTaskInfo"), row.taskid()) >= row.target();
        if (!isDone && !isCardGiftLeft) continue;
        // Counts unclaimed tasks in a local score, so that boxes they would have opened are paid
        // below: 60 points and an unclaimed task of 20 reach a box at 80. The boxes must therefore
        // come after the tasks.
        score += std::max(row.activescore(), 0);
        AddItems(left, Price(row.rewardinfo()));
    }
    for (const auto& box : Rows<GameConfigTaskScoreBox>(session.world).root()) {
        if (box.type() != OfDay || score < box.targetscore()) continue;
        if (Holds(player.at("dailyTaskBoxIds"), box.id())) continue;
        AddItems(left, Price(box.rewardinfo()));
    }
    WriteLeft(session, WndType::DailyTask, left);
}

const AtFirst atFirst{{"physicPowerTimeInfo", Json::array()},
                      {"mainlineInfo", {{"id", 1}, {"value", 0}}},
                      {"operateTaskInfo", Json::array()},
                      {"achieveTaskIds", Json::array()},
                      {"achieveBoxIds", Json::array()}};
const EachDay eachDay{{"physicPowerRecord", Json::array()},
                      {"dailyTaskInfo", Json::array()},
                      {"dailyTaskFinish", Json::array()},
                      {"dailyTaskBoxIds", Json::array()},
                      {"dailyTaskScore", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::GET_DAILY_TASK_REWARD, "taskId") = TakeDaily;
    on(NetProtocol::GET_MAIN_LINE_TASK_REWARD, "mainlineId") = TakeMainLine;
    on(NetProtocol::ACHIEVE_GET_TASK_REWARD, "id") = TakeAchievement;
    on(NetProtocol::ACHIEVE_GET_BOX_REWARD, "id") = OpenBox<OfAchievements>;
    on(NetProtocol::TASK_BOX_REWARD, "id") = OpenBox<OfDay>;
});

}  // namespace lordward::server
