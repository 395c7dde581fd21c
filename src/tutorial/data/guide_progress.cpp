// Runs a task from step to step.
#include "activities/main_line/main_line_ctrl.h"
#include "battle/battle_manager.h"
#include "campaign/story/story_manager.h"
#include "engine/core/guard.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "net/ask.h"
#include "net/codes/player.h"
#include "net/game_manager.h"
#include "player/player_manager.h"
#include "publishing/stat_manager.h"
#include "story_chapter_entity.pb.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/guide_view.h"
#include "tutorial/state/guide_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// Whether a step is about a star box of a chapter that the player can't open now.
bool IsBoxMissing(const GuideStepEntity& step) {
    const int chapter = GetGameIntByKey(step, "StoryStar", 0), box = GetGameIntByKey(step, "box", 0);
    if (chapter == 0) return false;
    const StoryManager& story = StoryManager::Instance();
    const StoryChapterEntity* row = story.GetStoryChapterEntity(chapter);
    // An unknown chapter, a box outside the row and one that IsRec reports all count as missing.
    // Boxes count from 0 in the step and from 1 in IsRec: box 2 is asked for as 3.
    if (!row || box < 0 || box >= row->BoxStar().size() || story.IsRec(chapter, box + 1)) return true;
    return story.GetStartCountByParentId(chapter) < row->BoxStar()[box];
}

bool IsInBattle() { return KXSceneManager::HasInstance() && KXSceneManager::GetInstance().IsBattleScene(); }

// Whether a task can wait until its target is visible: hints and pages with pictures can, because they don't
// stop the player.
bool CanWait(const GuideTask& task) {
    const GuideStepEntity* first = task.Get(0);
    return first && first->IsSkip() == 1 && IsWaitUI(*first);
}

bool IsHintAt(const GuideTask& task, const std::string& button) {
    // Finds the last step only if the numbers run from 0 without gaps.
    const GuideStepEntity* last = task.Get(task.Count() - 1);
    return task.row->Type() == GStrong && last && task.IsHint() &&
           last->Path().find('/' + button) != std::string::npos;
}

void ReportMilestone(int taskId) {
    constexpr int lastOfBeginning = 480, firstFightOfPlayers = 680;
    StatManager& statistics = StatManager::GetInstance();
    if (taskId == lastOfBeginning) {
        statistics.OnStat(StatType::TutorialCompletion);
        statistics.OnNetStat(DotNetType::TutorialCompletion);
    } else if (taskId == firstFightOfPlayers) {
        statistics.OnStat(StatType::FirstPvp);
        statistics.OnNetStat(DotNetType::FirstPvp);
    }
}

}  // namespace

void BaseGuideDataManager::StartNewGuideTask(Task task) {
    task_ = std::move(task);
    step_ = nullptr;
    // RunNextStep adds 1 before it looks, so -1 leads to step 0.
    number_ = reportedTaskId_ = -1;
    QZDebug::Log(FormatText("start new guide task {0}", task_->Id()));
    PrepareScreen(*task_);
    // CloseTask and ClearCurTaskData let the battle go again.
    if (task_->row->BattleCastType() == SkillCanCast) battleHold.Take();
    const GuideStepEntity* first = task_->Get(0);
    // A task without hideHero leaves a hero hidden by an earlier task as it is, until a last step
    // with clear set to 1.
    if (const int hidden = first ? GetGameIntByKey(*first, "hideHero", 0) : 0) battleHideHero = hidden;
    if (MainLineCtrl* bar = MainLineCtrl::Instance()) bar->HideWeakGuideObj();
    DoNextGuideStep();
}

// The first task after the login closes all windows above the main screen.
void BaseGuideDataManager::PrepareScreen(const GuideTask& task) const {
    const bool isPatient = task.row->Type() == GUpgrade || CanWait(task);
    if (IsInBattle() || lastTaskId_ != -1 || isPatient || !UIManager::HasInstance()) return;
    UIManager& panels = UIManager::GetInstance();
    panels.CloseAllUI(true, false);
    panels.Enable3DCamera(true);
    if (SceneObject* base = panels.GetBasePanelObj()) base->SetActive(true);
}

void BaseGuideDataManager::DoNextGuideStep() {
    // Only one routine may move the steps on. If the old one is stopped while it waits in
    // LeaveForMainScene, it can't remove its blocker, so UnblockScreen does.
    routine_.Stop();
    UnblockScreen();
    routine_ = GameManager::Instance().StartRoutine(RunNextStep());
}

void BaseGuideDataManager::SetSkipToStep(int number) {
    // RunNextStep adds 1, so 4 leads to step 5, unless the current step has a skipToStep, which
    // wins.
    if (task_) number_ = number;
}

// Goes through the steps until one has to be shown, and hands that one to the view. The view's
// callback to DoNextGuideStep starts the next run. When no step has the next number, the task is
// closed.
Routine BaseGuideDataManager::RunNextStep() {
    bool hasLeft = false;
    // A limit, because rows that skip to each other would do so for ever.
    constexpr int mostPassed = 200;
    for (int passed = 0; GuideManager::IsOn(); ++passed) {
        ++number_;
        // step_ is still the step just left: if step 3 has skipToStep 7, step 7 follows instead of
        // 4.
        const int jump = step_ ? GetGameIntByKey(*step_, "skipToStep", 0) : 0;
        if (jump > 0) number_ = jump;
        const Step next = passed < mostPassed ? GetStepData(number_) : nullptr;
        if (!next) {
            CloseTask();
            co_return;
        }
        step_ = next;
        if (IsBoxMissing(*next)) {
            Report(*next);
            // Leaves out the three steps after this one, unless skipToStep leads elsewhere: from
            // step 2 number_ becomes 5, and the next round adds 1, so step 6 follows.
            number_ += 3;
            continue;
        }
        GuideManager::Instance().SetIsGuiding(next->IsSkip() != 1);
        // A passed step stays in step_, so its skipToStep still counts in the next round.
        if (IsPassed(*next)) continue;
        if (next->Start() != GActiveGuide) {
            CreateGuideView();
            if (GuideView::Instance()) GuideView::Instance()->StartGuide(*next);
            co_return;
        }
        // The player is taken away only once per run; further steps of this kind are passed over.
        if (hasLeft) continue;
        hasLeft = true;
        const bool isBattle = IsInBattle();
        co_await LeaveForMainScene();
        // Going on here would show a step in a scene that is about to be replaced.
        if (isBattle) co_return;
    }
}

bool BaseGuideDataManager::IsPassed(const GuideStepEntity& step) const {
    if (lastTaskId_ == step.Action()) return true;
    switch (step.Start()) {
        case GBattlePass:
            return IsInBattle();
        case GScenePass:
            return !IsInBattle();
        case GNotReLogin:
            // -1 means that no task has finished since the login or since ForgetFinished, so the
            // step is shown then.
            return lastTaskId_ != -1;
        default:
            return false;
    }
}

// Leaves a battle. The new scene then chooses a task, which may be this one again.
Routine BaseGuideDataManager::LeaveForMainScene() {
    const bool isBattle = IsInBattle();
    if (isBattle) {
        BattleManager::Instance().SetIsOnBattle(false);
        Guard("BattleManager", [] { BattleManager::Instance().Clear(true); });
    }
    BlockScreen();
    GuideManager::Instance().SetIsGuiding(true);
    co_await NextFrame();
    if (UIManager::HasInstance()) UIManager::GetInstance().CloseAllUI(true, true);
    co_await RealSeconds(1);
    UnblockScreen();
    if (isBattle) KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
}

void BaseGuideDataManager::BlockScreen() {
    if (blocker_ || !UIManager::HasInstance()) return;
    blocker_ =
        ResourceManager::Instance().Create("guide_stop_collider", UIManager::GetInstance().GetUIAnchor());
}

void BaseGuideDataManager::UnblockScreen() {
    if (blocker_) blocker_->Destroy();
    blocker_ = nullptr;
}

void BaseGuideDataManager::CloseTask() {
    // Emptied first, because OnReported frees the screen only when no step is shown.
    const Step last = std::exchange(step_, nullptr);
    if (GuideView* view = GuideView::Instance()) view->Clean();
    if (last && GetGameIntByKey(*last, "clear", 0) == 1) battleHideHero = 0;
    if (task_) {
        battleHold.Release();
        // Marked before the server answers, so a task that doesn't loop can't be chosen again
        // meanwhile.
        task_->IsEnd = true;
    }
    if (GuideManager::HasInstance()) GuideManager::Instance().SetIsGuiding(false);
    if (MainLineCtrl* bar = MainLineCtrl::Instance()) bar->SetWeakGuide();
    // Comes last, because without a lord Report goes straight on to choose and start the next
    // task. If a step has already reported this task, it isn't reported twice.
    if (task_ && last && reportedTaskId_ != task_->Id()) Report(*last);
}

void BaseGuideDataManager::Report(const GuideStepEntity& step) {
    // Without a lord nothing is sent and lastTaskId_ stays, but the tutorial goes on.
    if (!PlayerManager::Instance().GetPlayerMainHeroInfo()) return OnReported();
    if (GuideTask* task = GetTaskDataConfig(step.Id())) task->IsEnd = true;
    lastTaskId_ = reportedTaskId_ = step.Id();
    QZDebug::Log(FormatText("mGuideData.Id:{0}   mGuideData.Step:{1}", step.Id(), step.Step()));
    // If the request fails, the screen is freed but no task is chosen.
    Ask(NetProtocol::GUIDE_END, {{"guideId", step.Id()}, {"guideStep", step.Step()}, {"guideIsEnd", 1}},
        Bind<&BaseGuideDataManager::OnReported>(this), [] {
            if (GuideView* view = GuideView::Instance()) view->FreeScreen();
        });
    ReportMilestone(step.Id());
}

void BaseGuideDataManager::Finish(GuideTask& task) {
    task.IsEnd = true;
    lastTaskId_ = task.Id();
    Ask(NetProtocol::GUIDE_END, {{"guideId", task.Id()}, {"guideIsEnd", 1}});
}

void BaseGuideDataManager::EndHints(const std::string& button) {
    if (!GuideManager::IsOn()) return;
    for (const auto& [id, task] : tasks_) {
        if (task->IsEnd || !IsHintAt(*task, button)) continue;
        if (task == task_) ClearCurTaskData();
        Finish(*task);
    }
}

void BaseGuideDataManager::OnReported() {
    // A step in the middle of a task may report too; the screen then stays with it.
    if (GuideView* view = GuideView::Instance(); view && !step_) view->FreeScreen();
    OnEndGuideTask();
}

void BaseGuideDataManager::OnEndGuideTask() {
    if (GuideManager::IsHolding()) return;
    // Tasks that loop may qualify even when finished, so this keeps one from starting again at
    // once. PickTasksForScene can bring it back at the next scene change.
    candidates_.erase(lastTaskId_);
    SelectTaskData();
}

void BaseGuideDataManager::ClearCurTaskData() {
    if (GuideView* view = GuideView::Instance(); view && step_) view->Clean();
    battleHold.Release();
    task_ = nullptr;
    step_ = nullptr;
    if (GuideManager::HasInstance()) GuideManager::Instance().SetIsGuiding(false);
}

void BaseGuideDataManager::BreakOff() {
    // Within a battle, battle tasks then wait for a new event.
    battleEvent_.reset();
    // The next hero may get the same object, and its skill must start the task again.
    if (task_) task_->SkillInstanceId = 0;
    ClearCurTaskData();
}

void BaseGuideDataManager::CreateGuideView() {
    if (GuideView::Instance() || !UIManager::HasInstance()) return;
    ResourceManager::Instance().Create("Panel_NewGuide", UIManager::GetInstance().GetUIAnchor());
}

}  // namespace lordward
