#include "activities/daily/daily_task_ctrl.h"

#include "activities/task_manager.h"
#include "config/language_tool.h"
#include "daily_task_entity.pb.h"
#include "foundation/qz_msg_dispatcher.h"
#include "player/player_info.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(DailyTaskCtrl);
OPENS(DailyTask, DailyTaskCtrl);

void DailyTaskCtrl::OnCreate() {
    UIComponent::OnCreate();
    RefreshInfo();
    taskSv->ResetPosition();
    TaskManager& tasks = TaskManager::Instance();
    boxsCtrl->InitBoxs(
        tasks.GetTaskScoreBoxWithType(TaskManager::DailyBox), tasks.GetScore(),
        [](int id) { return TaskManager::Instance().IsGetedDailyTaskBox(id); },
        LanguageTool::GetText("today_active_val"));
    QZMsgDispatcher::RegisterMsg(SceneEvent::RECHARGE_CARD_CHANGE, Bind<&DailyTaskCtrl::RefreshInfo>(this));
    SetWndPanelCloseEvent(Bind<&DailyTaskCtrl::OnClick_Close>(this));
}

void DailyTaskCtrl::OnResume() {
    UIComponent::OnResume();
    RefreshInfo();
}

void DailyTaskCtrl::RefreshInfo() {
    auto rows = TaskManager::Instance().GetDailyTaskConfigs();
    std::erase_if(rows, [](const auto* row) { return row->OpenLevel() > PlayerInfo::Instance().Level; });
    FillCells(taskGrid, taskItemPrefab, rows, [&](DailyTaskItemCtrl& item, const DailyTaskEntity* row) {
        item.SetData(*row, Bind<&DailyTaskCtrl::OnTaken>(this));
    });
}

void DailyTaskCtrl::RefreshBox() {
    boxsCtrl->UpdateScore(TaskManager::Instance().GetScore());
    boxsCtrl->RefreshBox();
}

void DailyTaskCtrl::OnTaken() {
    RefreshInfo();
    RefreshBox();
}

void DailyTaskCtrl::OnClick_Close() {
    TaskManager::Instance().UpdataDailyTaskRed();
    End();
}

}  // namespace lordward
