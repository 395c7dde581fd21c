// Which tasks can be done and which rewards taken now, and the red dots for them.
#include <algorithm>

#include "achieve_task_entity.pb.h"
#include "activities/hooks.h"
#include "activities/task_manager.h"
#include "daily_task_entity.pb.h"
#include "items/knapsack_manager.h"
#include "main_line_task_entity.pb.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "task_score_box_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

bool Holds(const std::vector<int>& ids, int id) { return std::ranges::count(ids, id) > 0; }

TaskState StateOf(const CardState& card) {
    if (!card.isOwned) return TaskState::Doing;
    return card.isTodayTaken ? TaskState::GetedReward : TaskState::Complete;
}

}  // namespace

bool TaskManager::IsTaskPhyPower() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    const PlayerInfo& player = PlayerInfo::Instance();
    return std::ranges::any_of(player.PhyPowerTimeInfo, [&](const auto& gift) {
        // Both ends are excluded: a gift from 100 to 200 can be taken at 101 and at 199, but not
        // at 100 or 200.
        return gift.begin < now && now < gift.end && !Holds(player.physicPowerTimeRecord, gift.id);
    });
}

const OperateInfo& TaskManager::GetDailyTaskInfoOfTaskId(int id) {
    // A task without progress gets an entry with value 0, so there is always something to refer
    // to. The reference stays good while the entry is in the map, as inserting into a std::map
    // doesn't move the others.
    OperateInfo& info = dailyInfos_.try_emplace(id, OperateInfo{id}).first->second;
    // The VIP level is copied in at each call, over any value that the server sent for this task.
    if (id == VipGift) info.operateValue = PlayerInfo::Instance().VipLevel();
    return info;
}

TaskState TaskManager::GetDailyTaskStateOfTaskId(int id) {
    // The two cards and the stamina gift have sources of their own, so neither the table's target
    // nor the list of taken tasks matters for them.
    if (id == LIFE_CARD_ID) return StateOf(activityHooks.lifeCard());
    if (id == MONTH_CARD_ID) return StateOf(activityHooks.monthCard());
    if (id == StaminaGift) return IsTaskPhyPower() ? TaskState::Complete : TaskState::Doing;
    const std::int64_t done = GetDailyTaskInfoOfTaskId(id).operateValue;
    const DailyTaskEntity* row = dailyTasks_.Get(id);
    if (!row) return TaskState::None;
    // A taken task still meets its target, so this test must come before the one for Complete.
    if (Holds(takenDaily_, id)) return TaskState::GetedReward;
    // The level is looked at only below the target. With a target of 3 and 3 done, the task is
    // Complete even for a player under OpenLevel, which is why HasDailyReward tests the level
    // itself.
    if (done >= row->Target()) return TaskState::Complete;
    return PlayerInfo::Instance().Level < row->OpenLevel() ? TaskState::UnCondition : TaskState::Doing;
}

// The states depend on the clock, so each is asked for only once.
std::vector<const DailyTaskEntity*> TaskManager::GetDailyTaskConfigs() {
    std::vector<std::tuple<TaskState, int, const DailyTaskEntity*>> tasks;
    for (const auto& [id, row] : dailyTasks_) {
        tasks.emplace_back(GetDailyTaskStateOfTaskId(id), row->OrderId(), row);
    }
    // The numbers of TaskState are the sort order, so changing them reorders the list. A Complete
    // task (2) with OrderId 9 comes before a Doing one (3) with OrderId 1; OrderId decides only
    // between equal states.
    std::ranges::stable_sort(
        tasks, {}, [](const auto& task) { return std::pair(std::get<0>(task), std::get<1>(task)); });
    std::vector<const DailyTaskEntity*> rows;
    for (const auto& task : tasks) rows.push_back(std::get<2>(task));
    return rows;
}

// The value compared is the progress of the current main-line task, so the answer has meaning only
// for that task's id. There is no list of taken main-line tasks, and GetedReward is never
// returned.
TaskState TaskManager::GetMainLineTaskStateOfId(int id) const {
    const MainLineTaskEntity* row = mainLine_.Get(id);
    if (!row) return TaskState::None;
    const bool isReached = IsLessBetter(row->TaskId()) ? mainLineValue_ <= row->TargetValue()
                                                       : mainLineValue_ >= row->TargetValue();
    if (isReached) return TaskState::Complete;
    return PlayerInfo::Instance().Level < row->OpenLevel() ? TaskState::UnCondition : TaskState::Doing;
}

// Kind 6 is a place in the arena.
bool TaskManager::IsLessBetter(int kind) { return kind == 6; }

const OperateInfo& TaskManager::GetAchieveTaskInfoOfTaskId(int kind) {
    constexpr int playerLevel = 1, unknownPlace = 9999;
    // Where less is better, a start at 0 would look like the best place of all, so an unknown
    // place starts at 9999 instead.
    const OperateInfo none{kind, IsLessBetter(kind) ? unknownPlace : 0};
    OperateInfo& info = kindInfos_.try_emplace(kind, none).first->second;
    // A player is at least at level 1, even before the server has sent progress for this kind.
    if (kind == playerLevel) info.operateValue = std::max<std::int64_t>(info.operateValue, 1);
    return info;
}

bool TaskManager::IsAchieved(const AchieveTaskEntity& task) {
    const std::int64_t value = GetAchieveTaskInfoOfTaskId(task.TaskId()).operateValue;
    // A place of 0 means none and doesn't count. With a target of 100, place 50 is enough, but 0
    // and 9999 aren't; for the other kinds, 100 and above are enough.
    return IsLessBetter(task.TaskId()) ? value != 0 && value <= task.Target() : value >= task.Target();
}

std::vector<int> TaskManager::GetAchieveTypes() const {
    std::vector<int> types;
    for (const auto& [type, chains] : achievements_) types.push_back(type);
    return types;
}

std::vector<int> TaskManager::GetTypeTaskIds(int type) const {
    std::vector<int> ids;
    for (const auto& [id, tasks] : achievements_.Get(type)) ids.push_back(id);
    return ids;
}

const AchieveTaskEntity* TaskManager::GetNextEntity(int type, int chain) const {
    const auto tasks = achievements_.Get(type).Get(chain);
    if (tasks.empty()) return nullptr;
    const auto next = std::ranges::find_if(
        tasks, [&](const AchieveTaskEntity* task) { return !GetIsGetedAchieveTask(task->Id()); });
    // With tasks 11, 12 and 13 and only 11 taken, this gives 12. With all taken it gives 13, so a
    // caller must still ask whether the result was taken.
    return next == tasks.end() ? tasks.back() : *next;
}

bool TaskManager::GetIsGetedAchieveTask(int id) const { return Holds(takenAchieve_, id); }
bool TaskManager::IsGetedDailyTaskBox(int id) const { return Holds(takenDailyBoxes_, id); }

TaskManager::Boxes TaskManager::GetTaskScoreBoxWithType(int type) const {
    Boxes boxes;
    for (const auto& [id, box] : allBoxes_) {
        if (box->Type() == type) boxes.push_back(box);
    }
    return boxes;
}

const TaskScoreBoxEntity* TaskManager::GetCurAchieveBox() const {
    for (const auto& [id, box] : achieveBoxes_) {
        if (!Holds(takenAchieveBoxes_, id)) return box;
    }
    return nullptr;
}

bool TaskManager::TaskRed() const {
    // The stamina gift comes and goes with the clock, without a push, so it is asked for live and
    // not read from the stored flag. It also doesn't wait for the level of the daily tasks'
    // window.
    return IsTaskPhyPower() ||
           (taskRed_ && GotoFucManager::Instance().IsLevelFull(WndType::DailyTask, false));
}

bool TaskManager::AchieveRed() const {
    return (achieveTaskRed_ || achieveBoxRed_) &&
           GotoFucManager::Instance().IsLevelFull(WndType::Achieve, false);
}

bool TaskManager::GetTypeRed(int type) const {
    // Looks the type up without adding it; a type that UpdataAchieveRed hasn't seen has no dot.
    const auto red = typeRed_.find(type);
    return red != typeRed_.end() && red->second;
}

// True if a daily task can be taken or an untaken box has its score. Not const, because asking for
// a state can add an entry to dailyInfos_.
bool TaskManager::HasDailyReward() {
    const int level = PlayerInfo::Instance().Level;
    return std::ranges::any_of(dailyTasks_,
                               [&](const auto& entry) {
                                   return level >= entry.second->OpenLevel() &&
                                          GetDailyTaskStateOfTaskId(entry.first) == TaskState::Complete;
                               }) ||
           std::ranges::any_of(dailyBoxes_, [&](const auto& entry) {
               return !IsGetedDailyTaskBox(entry.first) && entry.second->TargetScore() <= score_;
           });
}

void TaskManager::UpdataDailyTaskRed() { taskRed_ = HasDailyReward(); }

// Works out the dot of each type, then the common one as their sum, so the common flag has to be
// reset first.
void TaskManager::UpdataAchieveRed() {
    achieveTaskRed_ = false;
    for (const auto& [type, chains] : achievements_) {
        typeRed_[type] = std::ranges::any_of(chains, [&, id = type](const auto& chain) {
            const AchieveTaskEntity* task = GetNextEntity(id, chain.first);
            // GetNextEntity gives the last task of a chain that is all taken, and that one must
            // not light the dot again.
            return task && !GetIsGetedAchieveTask(task->Id()) && IsAchieved(*task);
        });
        achieveTaskRed_ |= typeRed_[type];
    }
    UpdataAchieveBoxRed();
}

void TaskManager::UpdataAchieveBoxRed() {
    // Only the first untaken box counts, and it is paid for in the player's achievement points:
    // with a target of 50, the dot appears at 50 points. Changes of that item call this method
    // directly, without the walk through the chains.
    const TaskScoreBoxEntity* box = GetCurAchieveBox();
    achieveBoxRed_ = box && KnapsackManager::Instance().GetItemNum(achievePoints) >= box->TargetScore();
}

}  // namespace lordward
