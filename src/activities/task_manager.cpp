/*
 * Loads the task tables and keeps the player's progress up to date. InitTaskInfo reads the whole
 * state at login, UpdateDailyTask reads later changes of the daily part, and two handlers
 * registered in Init take the server's pushes. Progress and taken ids are kept apart from the
 * table rows, and the state of a task is worked out from both when asked. The red flags are
 * stored, so they change only when an Updata method runs.
 */
#include "activities/task_manager.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_achieve_task.pb.h"
#include "game_config_daily_task.pb.h"
#include "game_config_mainline_task.pb.h"
#include "game_config_task_score_box.pb.h"
#include "items/knapsack_manager.h"
#include "net/codes/activities.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<TaskManager>;

namespace {

using Infos = std::map<int, OperateInfo>;

void TakeInfos(const JsonValue& list, Infos& infos) {
    // Data without this list leaves the known progress as it is.
    if (!list.IsArray()) return;
    Refill(infos, list, [](Infos& filled, const JsonValue& info) {
        const int id = info.Get("taskId").GetInt();
        filled[id] = {id, info.Get("taskValue").GetLong()};
    });
}

void TakeIds(const JsonValue& list, std::vector<int>& ids) {
    if (list.IsArray()) JsonUtility::CopyJsonToIntList(list, ids);
}

void AddId(std::vector<int>& ids, int id) {
    // The id may already be there, from the server's list or an earlier call; it is kept once.
    if (std::ranges::count(ids, id) == 0) ids.push_back(id);
}

}  // namespace

void TaskManager::Init() {
    // Clearing first lets Init run again: the item handler isn't registered twice, and AddOnce
    // meets empty indexes.
    Clear();
    QZMsgDispatcher::RegisterMsg(KnapsackManager::ChangeEvent(achievePoints),
                                 Bind<&TaskManager::UpdataAchieveBoxRed>(this));
    NetCmdManager::Register(NetCall::ON_DAILY_UPDATE, Bind<&TaskManager::UpdateDailyTaskInfo>(this));
    NetCmdManager::Register(NetCall::ON_MAIN_LINE_TASK_UPDATE,
                            Bind<&TaskManager::UpdateMainLineTaskInfo>(this));
    LoadTables();
}

void TaskManager::LoadTables() {
    for (const auto& row : LoadTable<GameConfigMainlineTask>().root()) AddOnce(mainLine_, row.Id(), &row);
    for (const auto& row : LoadTable<GameConfigDailyTask>().root()) AddOnce(dailyTasks_, row.TaskId(), &row);
    for (const auto& row : LoadTable<GameConfigAchieveTask>().root()) {
        // Each chain keeps the order of the table, and GetNextEntity relies on it to find the
        // first task not taken.
        achievements_[row.Type()][row.SubType()].push_back(&row);
    }
    for (const auto& row : LoadTable<GameConfigTaskScoreBox>().root()) {
        // This index holds boxes of every type, while the three below hold one type each.
        allBoxes_[row.Id()] = &row;
        if (row.Type() == AchieveBox) AddOnce(achieveBoxes_, row.Id(), &row);
        if (row.Type() == DailyBox) AddOnce(dailyBoxes_, row.Id(), &row);
        if (row.Type() == SocietyBox) AddOnce(societyBoxes_, row.Id(), &row);
    }
}

void TaskManager::Clear() {
    QZMsgDispatcher::RemoveMsg(KnapsackManager::ChangeEvent(achievePoints),
                               Bind<&TaskManager::UpdataAchieveBoxRed>(this));
    mainLine_.clear();
    dailyTasks_.clear();
    achievements_.clear();
    for (BoxDic* boxes : {&allBoxes_, &achieveBoxes_, &dailyBoxes_, &societyBoxes_}) boxes->clear();
    for (Infos* infos : {&dailyInfos_, &kindInfos_}) infos->clear();
    for (auto* ids : {&takenDaily_, &takenDailyBoxes_, &takenAchieve_, &takenAchieveBoxes_}) ids->clear();
    mainLineId_ = 0;
}

void TaskManager::InitTaskInfo(const JsonValue& login) {
    // This fires the main-line signal before the lists below are read, so its listeners can't
    // count on them yet.
    UpdateMainLineTaskId(login.Get("mainlineInfo"));
    TakeInfos(login.Get("operateTaskInfo"), kindInfos_);
    TakeIds(login.Get("achieveBoxIds"), takenAchieveBoxes_);
    TakeIds(login.Get("achieveTaskIds"), takenAchieve_);
    UpdateDailyTask(login);
}

void TaskManager::UpdateDailyTask(const JsonValue& player) {
    TakeInfos(player.Get("dailyTaskInfo"), dailyInfos_);
    TakeIds(player.Get("dailyTaskFinish"), takenDaily_);
    TakeIds(player.Get("dailyTaskBoxIds"), takenDailyBoxes_);
    // Data without a score keeps the old one, but a score of 0 is taken over.
    if (const JsonValue score = player.Get("dailyTaskScore"); !score.IsNull()) score_ = score.GetInt();
}

void TaskManager::UpdateMainLineTaskId(const JsonValue& step) {
    mainLineId_ = step.Get("id").GetInt();
    mainLineValue_ = step.Get("value").GetInt();
    mainLineUpdateTaskDel();
}

void TaskManager::UpdateDailyTaskInfo(const JsonValue& push) {
    const JsonValue info = push.Get("data");
    if (info.IsNull()) return;
    const int id = info.Get("taskId").GetInt();
    // The pushed value is the new total and replaces the old one: 3 followed by 5 gives 5, not 8.
    dailyInfos_[id] = {id, info.Get("taskValue").GetLong()};
    UpdataDailyTaskRed();
}

void TaskManager::UpdateMainLineTaskInfo(const JsonValue& push) {
    // One push can carry several kinds, so the signal and the red flags wait until all are stored.
    ForEachEntry(push.Get("data"), [&](const JsonValue& info) {
        const int kind = info.Get("taskId").GetInt();
        kindInfos_[kind] = {kind, info.Get("taskValue").GetLong()};
    });
    updateTaskDel();
    UpdataAchieveRed();
}

// These four only note the id. The red flags keep their old values until the matching Updata
// method is called.
void TaskManager::AddDailyTaskGetedRewards(int id) { AddId(takenDaily_, id); }
void TaskManager::AddDailyTaskBoxGetedRewards(int id) { AddId(takenDailyBoxes_, id); }
void TaskManager::AddAchieveTaskGetedRewards(int id) { AddId(takenAchieve_, id); }
void TaskManager::AddAchieveBoxGetedRewards(int id) { AddId(takenAchieveBoxes_, id); }

}  // namespace lordward
