/*
 * Shows the achievements by type, lets the player take their rewards, and shows the box that their
 * points fill. All state but the list of tabs is in the task manager, and each drawing reads it
 * from there. Taking a reward asks the server first; only its answer makes OnTaken or OnBoxTaken
 * record the reward and update the red dots.
 */
#include "activities/achievements/achieve_ctrl.h"

#include <algorithm>

#include "achieve_task_entity.pb.h"
#include "activities/achievements/achieve_item_ctrl.h"
#include "activities/task_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "task_score_box_entity.pb.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/rewards/show_reward_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(AchieveCtrl);
OPENS(Achieve, AchieveCtrl);

namespace {

TaskManager& Tasks() { return TaskManager::Instance(); }

std::int64_t Points() { return KnapsackManager::Instance().GetItemNum(TaskManager::achievePoints); }

// Rewards that can be taken come first, taken ones last.
int OrderOf(const AchieveTaskEntity* task) {
    // Asked first, since a taken task may still count as achieved and would then move to the top.
    if (Tasks().GetIsGetedAchieveTask(task->Id())) return 2;
    return Tasks().IsAchieved(*task) ? 0 : 1;
}

}  // namespace

void AchieveCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    constexpr int withoutTab = 100;
    std::vector<TabStrip::Tab> shown;
    for (const int type : Tasks().GetAchieveTypes()) {
        if (type == withoutTab) continue;
        // Both lists grow together, so a tab's index is also the index of its type, even after a
        // type was skipped.
        types_.push_back(type);
        shown.push_back({FormatText("achieve_type_{0}", type), FormatText("type_{0}", type)});
    }
    BindClick(boxIcon, Bind<&AchieveCtrl::OnBox>(this));
    if (!types_.empty()) tabs->Init(shown, Bind<&AchieveCtrl::ShowType>(this));
}

// The parameter isn't needed, as ShowTasks asks the strip for the chosen tab. Only a change of tab
// scrolls back to the top; ShowData leaves the list where the player has it.
void AchieveCtrl::ShowType(int) {
    ShowTasks();
    scrollView->ResetPosition();
}

void AchieveCtrl::ShowData() {
    ShowBox();
    // Without types the tabs were never initialized, and there is none to ask for.
    if (types_.empty()) return;
    ShowTasks();
    for (std::size_t i = 0; i < types_.size(); ++i) {
        tabs->SetRed(static_cast<int>(i), Tasks().GetTypeRed(types_[i]));
    }
}

void AchieveCtrl::ShowTasks() {
    const int type = At(types_, tabs->Chosen());
    std::vector<const AchieveTaskEntity*> tasks;
    for (const int chain : Tasks().GetTypeTaskIds(type)) {
        // A chain for which there is no next task gets no row.
        if (const AchieveTaskEntity* task = Tasks().GetNextEntity(type, chain)) tasks.push_back(task);
    }
    // Stable, so that tasks of equal rank keep the order of their chains: ranks 1, 0, 2, 0 become
    // the second, the fourth, the first and the third task.
    std::ranges::stable_sort(tasks, {}, &OrderOf);
    FillCells(achieveGrid, achieveObj, tasks,
              [&](AchieveItemCtrl& item, const AchieveTaskEntity* task) { item.Init(*task, this); });
}

void AchieveCtrl::GetReward(const AchieveTaskEntity& task) {
    constexpr int takenBefore = 5300;
    const int id = task.Id();
    // The callbacks hold only the id and call a static method, so they work even if the window has
    // closed before the answer comes.
    Ask(
        NetProtocol::ACHIEVE_GET_TASK_REWARD, {{"id", id}}, [id] { OnTaken(id); },
        [id](const JsonValue& reply) {
            // The server has paid this reward already, so it is recorded like a fresh one. Other
            // errors change nothing.
            if (reply.Get("sc").GetInt() == takenBefore) OnTaken(id);
        });
}

void AchieveCtrl::OnTaken(int taskId) {
    Tasks().AddAchieveTaskGetedRewards(taskId);
    Tasks().UpdataAchieveRed();
}

void AchieveCtrl::ShowBox() {
    const TaskScoreBoxEntity* box = Tasks().GetCurAchieveBox();
    completeEffect->SetActive(box && Points() >= box->TargetScore());
    // Divided as floats, since whole numbers would give 0 up to the target: 30 of 120 points fill
    // a quarter. Without a box the bar is full and has no text.
    boxBar->SetValue(box ? static_cast<float>(Points()) / static_cast<float>(box->TargetScore()) : 1);
    targetValue->SetText(box ? FormatText("{0}/{1}", Points(), box->TargetScore()) : "");
}

void AchieveCtrl::OnBox() {
    constexpr int takenBefore = 5302;
    const TaskScoreBoxEntity* box = Tasks().GetCurAchieveBox();
    if (!box) return;
    // With too few points, a tap only shows what is in the box. Exactly the target is enough, as
    // for the effect in ShowBox.
    if (Points() < box->TargetScore()) {
        ShowRewardCtrl::Create(RewardsOf(box->rewardinfo()), LanguageTool::GetText("score_reward"), "", "",
                               ShowRewardCtrl::NoButton);
        return;
    }
    const int id = box->Id();
    Ask(
        NetProtocol::ACHIEVE_GET_BOX_REWARD, {{"id", id}}, [id] { OnBoxTaken(id); },
        [id](const JsonValue& reply) {
            if (reply.Get("sc").GetInt() == takenBefore) OnBoxTaken(id);
        });
}

void AchieveCtrl::OnBoxTaken(int boxId) {
    Tasks().AddAchieveBoxGetedRewards(boxId);
    Tasks().UpdataAchieveBoxRed();
}

}  // namespace lordward
