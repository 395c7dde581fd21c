/*
 * Fills one row of the achievements and handles the taps on it. Init draws the task in one of
 * three states: taken, ready to be taken, or still open. It keeps the task and the window, to
 * which OnClickThis passes a ready task so that its reward is requested.
 */
#include "activities/achievements/achieve_item_ctrl.h"

#include "achieve_task_entity.pb.h"
#include "activities/achievements/achieve_ctrl.h"
#include "activities/task_manager.h"
#include "config/language_tool.h"
#include "engine/ui/pending_click.h"
#include "items/cells/knapsack_item_ctr.h"
#include "ui/display/number_texts.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(AchieveItemCtrl);

void AchieveItemCtrl::OnCreate() {
    BindClick(ground, Bind<&AchieveItemCtrl::OnClickThis>(this));
    // Counts as a tap on the row, which takes no other tap until the answer has come.
    BindClick(AttainObj,
              Bind(this, [this] { PendingClick::Handle(ground->Owner(), [this] { OnClickThis(); }); }));
}

// Sets each widget for each state, so that a row can be filled again with another task.
void AchieveItemCtrl::Init(const AchieveTaskEntity& task, AchieveCtrl* window) {
    constexpr float cellScale = 0.72f, faded = 0.45f;
    task_ = &task;
    window_ = window;
    TaskManager& tasks = TaskManager::Instance();
    const bool isTaken = tasks.GetIsGetedAchieveTask(task.Id());
    const bool isReady = !isTaken && tasks.IsAchieved(task);
    // Progress is found by TaskId, but whether the reward was taken by Id. The two aren't
    // interchangeable.
    const std::int64_t value = tasks.GetAchieveTaskInfoOfTaskId(task.TaskId()).operateValue;
    nameLab->SetText(LanguageTool::GetText(task.Title()));
    achieveVal->SetText(task.AchieveScore());
    targetVal->SetText(LanguageTool::GetText(task.Content(), GameUtil::GetNumString(task.Target(), 1),
                                             GameUtil::GetNumString(value, 1)));
    // Where less is better, the bar would mislead: a value of 50 with a target of 10 would give 5,
    // far more than full.
    bar->Owner()->SetActive(!isTaken && !isReady && !TaskManager::IsLessBetter(task.TaskId()));
    bar->SetValue(static_cast<float>(value) / static_cast<float>(task.Target()));
    // Has to come before the loop below, which looks for the cells under this grid. A taken task
    // gets an empty list.
    ShowRewards(*rewardPos, isTaken ? std::vector<Reward>() : RewardsOf(task.rewardinfo()), cellScale);
    // A tap on the rewards of a complete task takes them, too.
    for (const ItemCell* cell : rewardPos->Owner()->GetAllBelow<ItemCell>()) SetTouchable(cell, !isReady);
    complete->SetActive(isTaken);
    AttainObj->SetActive(isReady);
    unAttainObj->SetActive(!isTaken && !isReady);
    ground->SetSprite(isReady ? "row_chosen" : "row");
    ground->SetAlpha(isTaken ? faded : 1);
}

void AchieveItemCtrl::OnClickThis() {
    TaskManager& tasks = TaskManager::Instance();
    // The state is asked for again at the tap, as it may have changed since Init drew the row.
    if (tasks.GetIsGetedAchieveTask(task_->Id())) return;
    if (tasks.IsAchieved(*task_)) return window_->GetReward(*task_);
    // Details are shown for the first reward only, and nothing happens if there is none.
    if (auto* reward = rewardPos->Owner()->GetBelow<KnapsackItemCtr>()) reward->ShowDetailPanel();
}

}  // namespace lordward
