/*
 * Fills the panel with the day's tasks that the player's level allows, and with the boxes for the
 * activity score. OnCreate sets up both, and ShowData refreshes them from TaskManager without
 * rebuilding the boxes.
 */
#include "activities/daily/daily_task_ctrl.h"

#include <algorithm>

#include "activities/task_manager.h"
#include "config/language_tool.h"
#include "daily_task_entity.pb.h"
#include "player/player_info.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(DailyTaskCtrl);
OPENS(DailyTask, DailyTaskCtrl);

void DailyTaskCtrl::OnCreate() {
    UIComponent::OnCreate();
    ShowTasks();
    // The first fill may have nothing to claim, in which case ShowTasks doesn't reset the list
    // itself.
    taskSv->ResetPosition();
    TaskManager& tasks = TaskManager::Instance();
    boxsCtrl->InitBoxs(
        tasks.GetTaskScoreBoxWithType(TaskManager::DailyBox), tasks.GetScore(),
        [](int id) { return TaskManager::Instance().IsGetedDailyTaskBox(id); },
        LanguageTool::GetText("today_active_val"));
    SetWndPanelCloseEvent(Bind<&DailyTaskCtrl::OnClick_Close>(this));
}

void DailyTaskCtrl::ShowData() {
    ShowTasks();
    boxsCtrl->UpdateScore(TaskManager::Instance().GetScore());
    boxsCtrl->RefreshBox();
}

void DailyTaskCtrl::ShowTasks() {
    auto rows = TaskManager::Instance().GetDailyTaskConfigs();
    // Tasks that open at a higher level are dropped before the cells are filled and the claimable
    // ones counted.
    std::erase_if(rows, [](const auto* row) { return row->OpenLevel() > PlayerInfo::Instance().Level; });
    FillCells(taskGrid, taskItemPrefab, rows,
              [](DailyTaskItemCtrl& item, const DailyTaskEntity* row) { item.SetData(*row); });
    // Tasks that the player has completed meanwhile are at the top now. If there are none, the list stays
    // where it was.
    const auto claimable = std::ranges::count_if(rows, [](const auto* row) {
        return TaskManager::Instance().GetDailyTaskStateOfTaskId(row->TaskId()) == TaskState::Complete;
    });
    // Going from 1 claimable task to 2 jumps to the top; going from 2 to 1, as after taking a
    // reward, keeps the place.
    if (claimable > claimable_) taskSv->ResetPosition();
    claimable_ = claimable;
}

void DailyTaskCtrl::OnClick_Close() {
    TaskManager::Instance().UpdataDailyTaskRed();
    End();
}

}  // namespace lordward
