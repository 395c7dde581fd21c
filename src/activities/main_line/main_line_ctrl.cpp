/*
 * Shows the current main-line task and acts on a tap. OnCreate subscribes ShowData to the task
 * manager's updates, and ShowData stores the task's id and state, on which the hint and the tap
 * handler rely later. A tap asks for the reward of a complete task, leads to the place of a
 * running one, or names the level that another one needs.
 */
#include "activities/main_line/main_line_ctrl.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_utility.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/hero_detail_panel_ctrl.h"
#include "main_line_task_entity.pb.h"
#include "net/ask.h"
#include "net/codes/activities.h"
#include "ui/hooks.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MainLineCtrl);

void MainLineCtrl::OnCreate() {
    instance_ = this;
    TaskManager::Instance().mainLineUpdateTaskDel.Add(Bind<&MainLineCtrl::ShowData>(this));
    BindClick(bg, Bind<&MainLineCtrl::OnClick_Bg>(this));
}

void MainLineCtrl::ShowData() {
    const TaskManager& tasks = TaskManager::Instance();
    taskId_ = tasks.GetCurMainLineTaskId();
    state_ = tasks.GetMainLineTaskStateOfId(taskId_);
    const MainLineTaskEntity* row = tasks.GetMainLineConfigOfId(taskId_);
    bg->SetActive(row);  // after the last task there is nothing to show
    if (row) ShowTask(*row);
    mainLineEffect->SetActive(state_ == TaskState::Complete);
    SetWeakGuide();
}

void MainLineCtrl::ShowTask(const MainLineTaskEntity& row) {
    const bool isComplete = state_ == TaskState::Complete;
    flagSp->SetSprite(isComplete ? "zjm_renwu_iconwancheng" : "zjm_renwu_icon");
    ground->SetSprite(isComplete ? "zjm_renwuwancheng_bg" : "zjm_renwu_bg");

    const std::string title =
        row.IsCount() == 1 ? LanguageTool::GetText(row.Title()) : LanguageTool::GetText(row.Title(), "");
    // The number of the state is part of the text key, so renumbering TaskState would need
    // matching language entries.
    const std::string status =
        LanguageTool::GetText(FormatText("main_menu_task_status_{0}", static_cast<int>(state_)));
    titleLab->SetText(FormatText(isComplete ? "[FFB800]{0}[-] {1}" : "[88C7FF]{0}[-] {1}", title, status));
    contentLab->SetText(QZUtility::CutString(LanguageTool::GetText(row.Content(), row.TargetValue())));
}

void MainLineCtrl::SetWeakGuide() {
    const auto& guided = GlobalConfig::Instance().weakGuideMainLineTask;
    if (std::ranges::count(guided, taskId_) == 0 || uiHooks.isGuiding()) return HideWeakGuideObj();
    // The hint is made the first time it is needed and afterwards only shown or hidden, so there
    // is one object however often the task changes.
    if (!guidePoint_) guidePoint_ = WeakGuidePoint::Create(Owner(), nullptr);
    guidePoint_->Owner()->SetActive(true);
}

void MainLineCtrl::HideWeakGuideObj() {
    // This also runs before a hint was ever made, when guidePoint_ is still empty.
    if (guidePoint_) guidePoint_->Owner()->SetActive(false);
}

namespace {

// The talent that a task of this kind asks the player to learn; 0 for other kinds.
int TalentOf(int taskKind) {
    constexpr int learnFirst = 20, learnSecond = 21;
    return taskKind == learnFirst ? 90001 : taskKind == learnSecond ? 180001 : 0;
}

// Among the heroes who can gain a star now, the one with the most stars.
const HeroInfo* NextStar() {
    const HeroInfo* next = nullptr;
    for (const HeroInfo* hero : HeroManager::Instance().GetHeroInfoList()) {
        // The comparison is strict, so the first of equals wins: with 3, 5 and 5 stars the second
        // hero is chosen. If no hero qualifies, the result stays null.
        if (hero->isRedStar() && (!next || hero->starLevel > next->starLevel)) next = hero;
    }
    return next;
}

// The values of a task's way, from the table. A task for stars that names no hero leads to one who can gain a
// star.
GotoFucManager::Values ValuesOf(const MainLineTaskEntity& row) {
    constexpr int stars = 7;
    const bool isForAny = row.FunctionId() == WndType::Hero && row.functionvalue().empty();
    const HeroInfo* hero = row.TaskId() == stars && isForAny ? NextStar() : nullptr;
    // Without a suitable hero the table's values are used, which are empty for such a task.
    if (hero) return {hero->heroId, HeroDetailPanelCtrl::Star};
    return {row.functionvalue().begin(), row.functionvalue().end()};
}

}  // namespace

void MainLineCtrl::OnClick_Bg() {
    const MainLineTaskEntity* row = TaskManager::Instance().GetMainLineConfigOfId(taskId_);
    // After the last task there is no row, and later branches read from it.
    if (!row) return;
    if (state_ == TaskState::Complete) {
        Ask(NetProtocol::GET_MAIN_LINE_TASK_REWARD, {{"mainlineId", taskId_}});
    } else if (state_ == TaskState::Doing) {
        constexpr int firstRank = 4;
        // Both fields are static and outlast this tap. They are written each time, even with false
        // and 0, so that nothing remains from an earlier task, and before the jump, so that they
        // are in place when a panel opens.
        HeroDetailPanelCtrl::isShowDialog = taskId_ == firstRank;
        HeroDetailPanelCtrl::goToSkill = TalentOf(row->TaskId());
        GotoFucManager::Instance().GotoFunctionOfId(row->FunctionId(), ValuesOf(*row));
    } else {
        WeakTipCtrl::Create(LanguageTool::GetText("task_level_limit", row->OpenLevel()));
    }
}

}  // namespace lordward
