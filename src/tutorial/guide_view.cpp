/*
 * Runs one tutorial step after another. StartGuide begins a routine that clears the last step,
 * waits for the battle or for the step's object, and then has Dispatch make the view that shows
 * it. The view or a click ends the step through OnClickStep or OnPostClickStep, which reports a
 * finished task and asks BaseGuideDataManager for the next step. Since the current step can change
 * during a wait, the routines compare it with their own afterwards and stop when it differs.
 */
#include "tutorial/guide_view.h"

#include <charconv>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "foundation/text_format.h"
#include "net/platform_meta_data.h"
#include "tables/economy/guide_start_data.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/guide_mask.h"
#include "tutorial/paths/find_obj_qz_utility.h"
#include "tutorial/paths/navigation_manager.h"
#include "tutorial/state/guide_manager.h"
#include "tutorial/state/guide_pause.h"
#include "tutorial/steps/guide_view_choice_question.h"
#include "tutorial/steps/guide_view_condition.h"
#include "tutorial/steps/guide_view_dialog.h"
#include "tutorial/steps/guide_view_display.h"
#include "tutorial/steps/guide_view_drag_point.h"
#include "tutorial/steps/guide_view_play_video.h"
#include "tutorial/steps/guide_view_point_2d.h"
#include "tutorial/steps/guide_view_point_3d.h"
#include "tutorial/steps/guide_view_skill_drag.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(GuideView);

namespace {

BaseGuideDataManager& Data() { return BaseGuideDataManager::Instance(); }

// Null when the tables have no such task, so callers must check the result.
const GuideTaskEntity* TaskOf(const GuideStepEntity& step) {
    const GuideTask* task = Data().GetTaskDataConfig(step.Id());
    return task ? task->row : nullptr;
}

// False as soon as the battle is no longer running, which ends the wait in WaitInit even if nobody
// ever came into reach.
bool IsNobodyInReach(const GuideTaskEntity& task) {
    return BattleManager::Instance().gameStart && GuideViewSkillDrag::InReach(task).empty();
}

bool IsDialog(const GuideStepEntity& step) { return step.Cmd() == LeftDialog || step.Cmd() == RightDialog; }

// Whether the hero that the player is told to place already stands there, for example after he has looked at
// his heroes.
bool IsPlaced(const GuideStepEntity& step) {
    const GuideTaskEntity* task = TaskOf(step);
    return task && task->BattleCastType() == Embattle &&
           GameMgr::IsAgentEmbattled(task->BattlePlayerId(), -1);
}

// Whether an object is on the main screen while the player is busy in a window above it.
bool IsLeftBehind(const SceneObject& object) {
    const UIManager& panels = UIManager::GetInstance();
    return !panels.IsBasePanel() && object.IsBelow(panels.GetBasePanelObj());
}

}  // namespace

void GuideView::OnCreate() {
    instance_ = this;
    Owner()->SetLocalPosition({0, 0, -2350});
    Owner()->SetLocalScale({1, 1, 1});
    const bool isDebug = PlatformMetaData::Instance().isDebugMode;
    // The button is shown and bound only in debug mode, so other players can't end the tutorial
    // with it.
    mFinishGuideBtn->SetActive(isDebug);
    if (isDebug) BindClick(mFinishGuideBtn, Bind<&GuideView::OnFinishButton>(this));
    lastFinishClick_ = Time::Real();
    autoGuide->onClick.Set(Bind<&GuideView::OpenNewHero>(this));
    // A new view starts with the collider, the mask and the dialog's backdrop hidden, so it blocks
    // nothing until a step begins.
    FreeScreen();
    CompleteGuide();
}

// Compares addresses, not contents, so two steps with equal fields still count as different.
bool GuideView::IsCurrent(const GuideStepEntity* step) { return Data().GetCurStepData() == step; }

void GuideView::StartGuide(const GuideStepEntity& step) {
    // Touches are blocked from the start, before the routine's first wait, so the player can't act
    // between two steps. Steps that may be skipped leave the screen free.
    mUiCollider->SetActive(!GuideViewModel::IsSkip(step));
    StartRoutine(StartGuideImpl(&step));
}

// The step is kept by pointer across the waits, so the caller's object must outlive the routine.
Routine GuideView::StartGuideImpl(const GuideStepEntity* step) {
    DeleteObj();
    // The objects that DeleteObj destroyed get a frame to go, so the search for the new step's
    // object doesn't meet them.
    co_await NextFrame();
    if (step->Start() == GWaitInit) co_await WaitInit(step);
    if (step->Cmd() == EmbattleDrag) mCommonMask->Owner()->SetActive(false);
    if (IsWaitUI(*step)) co_await WaitForObject(step);
    if (!IsCurrent(step)) co_return;
    // The dialog would ask for something already done, so the step ends without being shown.
    if (IsDialog(*step) && IsPlaced(*step)) co_return OnPostClickStep();

    mBottomDialogBg->SetActive(IsDialog(*step));
    // Drops the hole of the step before. The mask darkens everything until the new view sets a
    // hole.
    mCommonMask->SetHole({});
    mCommonMask->Owner()->SetActive(!GuideViewModel::IsSkip(*step) && step->Cmd() != EmbattleDrag);
    if (!NavigationManager::GetPara(step->Path()).empty()) {
        NavigationManager::Instance().OpenNav(step->Path());
        co_await NextFrame();
        co_await NextFrame();
        // The step may have been replaced in the two frames given to the navigation.
        if (!IsCurrent(step)) co_return;
    }
    // From here the view decides what the player can touch; the collider was only for the
    // preparation.
    mUiCollider->SetActive(false);
    QZDebug::Log(FormatText("{0} Start guide:{1}", Time::Game(), step->Step()));
    // Dispatch may itself end the step and move on, so a failure is charged to this step only
    // while it is still the current one.
    if (!Guard("tutorial step", [&] { Dispatch(*step); }) && IsCurrent(step)) GiveUp("it can't be shown");
}

// Lets the battle go on for the time that the step names, then holds it again for the step.
Routine GuideView::WaitInit(const GuideStepEntity* step) {
    mBottomDialogBg->SetActive(false);
    mCommonMask->Owner()->SetActive(false);
    const GuideTaskEntity* task = TaskOf(*step);
    const bool isOfBattle = task && GuideManager::IsBattleType(task->Type());
    const auto event = task ? task->BattleCastType() : DefaultType;
    const bool isHeld = isOfBattle && (event == StartGame || event == PlayerDeath || event == SkillCanCast);
    // The wait below is for something that happens in the running battle, so a held battle would
    // never get there.
    if (isHeld) Data().battleHold.Release();
    // At the start of a battle the player may touch the screen during the wait; the collider comes
    // back at the end, until the step is shown.
    if (isOfBattle && event == StartGame) mUiCollider->SetActive(false);
    co_await Seconds(StartTime(*step));
    if (isOfBattle && event == SkillCanCast) {
        // A skill needs a monster in its reach. If no more monsters come, the next battle teaches the skill.
        while (IsCurrent(step) && IsNobodyInReach(*task)) co_await NextFrame();
        if (IsCurrent(step) && !BattleManager::Instance().gameStart) Data().BreakOff();
    }
    // A step that was replaced must not take the hold again, or the battle would stand still for a
    // step that is gone.
    if (!IsCurrent(step)) co_return;
    if (isHeld) Data().battleHold.Take();
    if (isOfBattle && event == StartGame) mUiCollider->SetActive(true);
}

// Waits until the object of the step is there and ready. Meanwhile another object may show that the step
// isn't needed.
Routine GuideView::WaitForObject(const GuideStepEntity* step) {
    constexpr double patience = 3;
    constexpr int framesForLevelUp = 20;
    const std::string key = TargetKey(*step), passKey = PassKey(*step);
    const GuideTaskEntity* task = TaskOf(*step);
    const bool isLevelUp = task && task->Type() == GUpgrade && key == "PlayerLevelUpPanel";
    // Counted in real time, so the battle's speed doesn't change how long the player waits.
    const double end = Time::Real() + patience;
    // Remembered now, because LetGo releases the hold and the end of the routine must know whether
    // to take it back.
    const bool wasHeld = Data().battleHold.IsTaken();
    // A step that may be skipped never blocked the player, so it counts as free from the start and
    // LetGo isn't called for it.
    bool isFree = GuideViewModel::IsSkip(*step);
    for (int frames = 1; IsCurrent(step); ++frames) {
        // This object shows that the step isn't needed. It is checked before the target, so it
        // wins when both are there.
        if (!passKey.empty() && FindObjQZUtility::Find(passKey, false)) {
            co_await NextFrame();
            if (IsCurrent(step)) OnPostClickStep();
            co_return;
        }
        Ref<SceneObject> found;
        // A search that fails leaves found empty, and the next frame tries again.
        Guard("tutorial step",
              [&] { found = FindObjQZUtility::Find(key, step->Cmd() == OpenWindow && frames == 1); });
        // It isn't enough that the object exists: it must be active, ready, and not hidden under a
        // window in which the player is busy.
        if (found && found->IsActive() && GuidePause::IsUIReady(found.Get()) && !IsLeftBehind(*found)) break;
        // The level-up panel doesn't open each time. When the 21st round still finds none, the
        // step counts as done.
        if (!found && isLevelUp && frames > framesForLevelUp) co_return OnPostClickStep();
        mBottomDialogBg->SetActive(false);
        // Setting isFree makes this happen once; the loop keeps looking afterwards, while the
        // player can use the game.
        if (!isFree && Time::Real() > end) {
            Log::Warning(
                FormatText("the tutorial (task {0}, step {1}) waits for {2}", step->Id(), step->Step(), key));
            LetGo();
            isFree = true;
        }
        co_await NextFrame();
    }
    // Goes on only if LetGo was called and the object came after all. Then the tutorial takes over
    // again, with the battle held if it was held before.
    if (!isFree || !IsCurrent(step) || GuideViewModel::IsSkip(*step)) co_return;
    GuideManager::Instance().SetIsGuiding(true);
    if (wasHeld) Data().battleHold.Take();
}

// Lets the player use the game freely, though the step isn't done.
void GuideView::LetGo() {
    FreeScreen();
    CompleteGuide();
    Data().battleHold.Release();
    GuideManager::Instance().SetIsGuiding(false);
}

void GuideView::Dispatch(const GuideStepEntity& step) {
    // The global name is the step's command, the other one this class's method. MakeView has no
    // view for this command, so the step ends at once after the speed is set.
    if (step.Cmd() == ::SetSpeed) SetSpeed(step);
    mGuideViewModel_ = MakeView(step);
    if (!mGuideViewModel_) return OnPostClickStep();
    // The display view is a component on this view's own object. Adding that object to the list
    // would make DeleteObj destroy the whole GuideView.
    if (mGuideViewModel_->Owner() != Owner()) AddToRemovedList(mGuideViewModel_->Owner());
    mGuideViewModel_->StartGuide(step);
}

GuideViewModel* GuideView::MakeView(const GuideStepEntity& step) {
    switch (step.Cmd()) {
        case GArrowPoint:
            return GuideViewModel::CreateFrom<GuideViewPoint2D>("guide_view_point1");
        case G3DArrowPoint:
            return GuideViewModel::CreateFrom<GuideViewPoint3D>("guide_view_point2");
        case EmbattleDrag:
            return GuideViewModel::CreateFrom<GuideViewDragPoint>("guide_view_point3");
        case CastSkill:
            return GuideViewModel::CreateFrom<GuideViewSkillDrag>("guide_view_point4");
        case LeftDialog:
            return GuideViewDialog::Create({::Left, step.Content()});
        case RightDialog:
            return GuideViewDialog::Create({::Right, step.Content()});
        case LeftQuestion:
            return GuideViewChoiceQuestion::Create(step.Content(), true);
        case RightQuestion:
            return GuideViewChoiceQuestion::Create(step.Content(), false);
        case UIObjDisplay:
            return Owner()->GetOrAdd<GuideViewDisplay>();
        case Condition:
            return GuideViewModel::CreateFrom<GuideViewCondition>("guide_view_condition");
        case PlayVideo:
            return GuideViewModel::CreateFrom<GuideViewPlayVideo>("GuideViewPlayVideo");
        default:
            return nullptr;
    }
}

void GuideView::SetSpeed(const GuideStepEntity& step) {
    const auto& window = FightWnd::Instance();
    if (!window) return;
    const std::string& text = step.Path();
    int speed = 0;
    const auto parsed = std::from_chars(text.data(), text.data() + text.size(), speed);
    // The whole text must be a number above 1: "2" gives the speed 1.5 with the label x2, while
    // "1", "2x" and an empty text give the normal speed.
    const bool isFast = parsed.ec == std::errc() && parsed.ptr == text.data() + text.size() && speed > 1;
    window->stateContainer->SetSpeedBtnState(isFast ? 1.5f : 1, isFast ? "x2" : "x1");
}

// Without a view there is nothing to end, so clicks between DeleteObj and the next Dispatch are
// ignored.
void GuideView::OnClickStep(SceneObject* target) {
    if (!mGuideViewModel_ || isWaitingNet_) return;
    const GuideStepEntity* step = Data().GetCurStepData();
    if (target) {
        // The target's own handler may call this method again; the flag makes that inner call
        // return, so the step isn't ended twice.
        isWaitingNet_ = true;
        Guard("guided click", [&] { FindObjQZUtility::TriggerEvent(target); });
        isWaitingNet_ = false;
    }
    // The click may have led to another task.
    if (IsCurrent(step)) OnPostClickStep();
}

// Tells whether the task goes on after this step, by a following row or a skipToStep above 0. If
// the data's step has already moved, the row after that one counts: at step 3 with 5 reached and
// no row 6, the answer is false.
bool GuideView::HasNext(const GuideStepEntity& step) {
    const GuideTask* task = Data().GetTaskDataConfig(step.Id());
    if (!task || step.Complete() == GCompleteTask) return false;
    if (!task->Get(step.Step() + 1) && GetGameIntByKey(step, "skipToStep", 0) <= 0) return false;
    const int reached = Data().GetStep();
    return reached == step.Step() || task->Get(reached + 1);
}

void GuideView::OnPostClickStep() {
    const GuideStepEntity* step = Data().GetCurStepData();
    // Must come before DoNextGuideStep, because SendGuideStep reports whatever step is current.
    if (step && !HasNext(*step)) SendGuideStep();
    DeleteObj();
    Data().DoNextGuideStep();
}

void GuideView::EndHint() {
    // The skip is set first, since OnClickStep can go on to the next step at once. It needs a
    // current task.
    Data().SetSkipToStep(Data().GetTaskData()->Count());
    OnClickStep(nullptr);
}

void GuideView::SendGuideStep() {
    // Blocks touches after the report, until the next step is shown or FreeScreen is called.
    if (mUiCollider) mUiCollider->SetActive(true);
    if (const GuideStepEntity* step = Data().GetCurStepData()) Data().Report(*step);
}

void GuideView::GiveUp(const std::string& why) {
    const GuideStepEntity* step = Data().GetCurStepData();
    if (!step) return;
    Log::Warning(FormatText("the tutorial leaves out step {0} of task {1} ({2}): {3}", step->Step(),
                            step->Id(), step->Path(), why));
    // Ends the step the normal way, so a task whose last step can't be shown is still reported.
    OnPostClickStep();
}

void GuideView::DeleteObj() {
    // The list is emptied before the loop, so anything added while objects are destroyed waits for
    // the next call. Objects that are already gone are skipped.
    for (const auto& object : std::exchange(mRemovedListObj_, {})) {
        if (!object) continue;
        QZDebug::Log("------------" + object->Name());
        object->SetActive(false);  // in the rest of this frame the object must not act
        object->Destroy();
    }
    mGuideViewModel_ = nullptr;
}

// Hides only the mask and the backdrop; the step's objects and the collider stay as they are, and
// Clean handles all three. The references are checked because they may be gone by then.
void GuideView::CompleteGuide() {
    if (mCommonMask) mCommonMask->Owner()->SetActive(false);
    if (mBottomDialogBg) mBottomDialogBg->SetActive(false);
}

void GuideView::Clean() {
    DeleteObj();
    CompleteGuide();
    FreeScreen();
}

void GuideView::FreeScreen() {
    if (mUiCollider) mUiCollider->SetActive(false);
}

// Ends the tutorial after three quick clicks.
void GuideView::OnFinishButton() {
    if (!GuideManager::IsHolding()) return;
    // Clicks at 10.0, 10.8 and 11.5 seconds are each within a second of the one before and count
    // 1, 2, 3; the third ends the tutorial. A longer pause starts again at 1.
    const bool isQuick = Time::Real() - std::exchange(lastFinishClick_, Time::Real()) <= 1;
    finishClicks_ = isQuick ? finishClicks_ + 1 : 1;
    if (finishClicks_ <= 2) return;
    finishClicks_ = 0;
    GuideManager::Instance().isGuide = false;
    Data().ClearCurTaskData();
    Data().battleHideHero = 0;
    // Comes last, after the shared data is cleared, because it destroys the object this method
    // runs on.
    Owner()->Destroy();
}

}  // namespace lordward
