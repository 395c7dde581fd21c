/*
 * Keeps the goals of the first week and works out how far the player is with each. Init indexes
 * the config rows by day and type and also by id, and UpdateInfo takes the player's progress from
 * the user data. A goal's state isn't stored but derived from both, and for tasks from the task
 * manager, each time it is asked for; the order of the rows and the red dots follow from it. The
 * Send methods only pass requests on and change nothing here.
 */
#include "activities/first_week/week_goals.h"

#include <algorithm>

#include "activities/records/take.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "game_config_achieve_week.pb.h"
#include "game_config_achieve_week_box.pb.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "net/game_manager.h"
#include "player/player_info.h"

namespace lordward {

namespace {

bool Holds(const std::vector<int>& ids, int id) { return std::ranges::count(ids, id) > 0; }

// Sort key of a state: ready to take is 0, taken is 2, and everything else, such as a task in
// progress or a locked goal, is 1.
int OrderOf(TaskState state) {
    return state == TaskState::Complete ? 0 : state == TaskState::GetedReward ? 2 : 1;
}

}  // namespace

// The indexes hold pointers to the table's rows, not copies, so they are good only as long as the
// table stays loaded. The lists are appended to, so a second Init without Clear would show each
// row twice.
void WeekGoals::Init() {
    for (const AchieveWeekEntity& row : LoadTable<GameConfigAchieveWeek>().root()) {
        days_[row.Day()][row.Type()].push_back(&row);
        rows_[row.Id()] = &row;
    }
    for (const auto& box : LoadTable<GameConfigAchieveWeekBox>().root()) boxes_.push_back(&box);
}

void WeekGoals::Clear() {
    days_.clear();
    rows_.clear();
    boxes_.clear();
    seen_.Clear();
}

void WeekGoals::UpdateInfo(const JsonValue& user) {
    Take(user, "curAchieveWeekDay", curAchieveWeekDay_);
    Take(user, "weekAchieveIds", weekAchieveIds_);
    Take(user, "achieveWeekScore", achieveWeekScore);
    Take(user, "weekAchieveBoxes", weekAchieveBoxes_);
}

const WeekGoals::Tabs* WeekGoals::GetAchieveWeekDayDicByDay(int day) const { return Find(days_, day); }

WeekGoals::Rows WeekGoals::GetAchieveWeekDayTypeConfigs(int day, int type) const {
    // A copy, so that sorting leaves the index in the table's order.
    Rows rows = days_.Get(day).Get(type);
    std::ranges::stable_sort(rows, {}, [&](const AchieveWeekEntity* row) {
        // The id decides between rows of the same order. If 12 can be taken, 3 and 7 are in
        // progress and 1 is taken, the result is 12, 3, 7, 1.
        return std::pair(OrderOf(GetSevenAchieveStateById(row->Id())), row->Id());
    });
    return rows;
}

// Offers and gifts are open from the first moment of their day.
TaskState WeekGoals::GetSevenAchieveStateById(int id) const {
    const AchieveWeekEntity* row = rows_.Get(id);
    if (!row) return TaskState::None;
    // Comes before all other checks, so a taken reward can't show up as complete again.
    if (Holds(weekAchieveIds_, id)) return TaskState::GetedReward;
    // Comes before the check for offers and gifts, which would otherwise be complete before their
    // day. On day 2, the rows of day 3 stop here.
    if (curAchieveWeekDay_ < row->Day()) return TaskState::UnCondition;
    if (row->Type() == SevenAchieveType::SpecialPriceGoods ||
        row->TaskType() == SevenAchieveTaskType::DailyLoginReward) {
        return TaskState::Complete;
    }
    const auto& progress = TaskManager::Instance().GetAchieveTaskInfoOfTaskId(row->TaskId());
    // Reaching the value is enough: 5 of 5 is complete, 4 of 5 is still in progress.
    return progress.operateValue < row->Value() ? TaskState::Doing : TaskState::Complete;
}

bool WeekGoals::IsWeekBoxOpened(int id) const { return Holds(weekAchieveBoxes_, id); }

// Falls to 0 and below once the end has been reached.
std::int64_t WeekGoals::GetSevenAchieveEndTimeSpan() const {
    return PlayerInfo::Instance().GetSevenAchieveEndTime() - GameManager::Instance().GetCurrentTime();
}

void WeekGoals::SendSevenAchieveMsg(int id, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::SEVEN_ACHIEVE, {{"id", id}}, std::move(success), std::move(fail));
}

void WeekGoals::SendSevenAchieveBoxMsg(int id, NetDelegate success, NetDelegate fail) {
    Ask(NetProtocol::GET_SERVEN_ACHIEVE_BOX, {{"id", id}}, std::move(success), std::move(fail));
}

// An offer is complete from its day until it is taken, so its dot also goes out when the player
// looks at that day's offers. For other rows the click doesn't count, and the dot stays until the
// reward is taken.
bool WeekGoals::IsRed(const AchieveWeekEntity& row) const {
    const bool isOffer = row.Type() == SevenAchieveType::SpecialPriceGoods;
    return !(isOffer && seen_.IsClicked(row.Day())) &&
           GetSevenAchieveStateById(row.Id()) == TaskState::Complete;
}

bool WeekGoals::GetSevenAchieveTypeRedByType(int day, int type) const {
    return std::ranges::any_of(days_.Get(day).Get(type),
                               [this](const AchieveWeekEntity* row) { return IsRed(*row); });
}

bool WeekGoals::GetSevenAchieveDayRedByDay(int day) const {
    const Tabs* tabs = GetAchieveWeekDayDicByDay(day);
    return tabs && std::ranges::any_of(
                       *tabs, [&](const auto& tab) { return GetSevenAchieveTypeRedByType(day, tab.first); });
}

// Leaves out the tab of offers. In the other tabs a red row is simply a complete one, so a single
// goal or gift that can be taken is enough.
bool WeekGoals::HasSevenAchieveReward(int day) const {
    const Tabs* tabs = GetAchieveWeekDayDicByDay(day);
    return tabs && std::ranges::any_of(*tabs, [&](const auto& tab) {
               return tab.first != SevenAchieveType::SpecialPriceGoods &&
                      GetSevenAchieveTypeRedByType(day, tab.first);
           });
}

bool WeekGoals::HasSevenAchieveReward() const {
    return std::ranges::any_of(days_, [this](const auto& day) { return HasSevenAchieveReward(day.first); });
}

bool WeekGoals::IsSevenAchieveRed() const {
    // Goals can still be complete after the end, but they no longer light the dot.
    if (GetSevenAchieveEndTimeSpan() <= 0) return false;
    return std::ranges::any_of(days_,
                               [this](const auto& day) { return GetSevenAchieveDayRedByDay(day.first); });
}

}  // namespace lordward
