// The tutorial's tasks: which of them may start at the player's progress, which one runs, and which of its
// steps is next.
//
// Events choose a task (GuideInterface). The overlay (GuideView) gets the task's steps one by one, shows
// them, and calls back once the player has done them. After the last step the server is told that the task is
// finished, and its answer brings the next task.
#pragma once

#include <memory>
#include <optional>

#include "battle/battle_hold.h"
#include "config/row_index.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "foundation/singleton_manager.h"
#include "tutorial/data/battle_cast_guide_info.h"
#include "tutorial/data/guide_task.h"

namespace lordward {

class JsonValue;

class BaseGuideDataManager : public ISingletonManager<BaseGuideDataManager> {
  public:
    using Step = const GuideStepEntity*;
    using Task = std::shared_ptr<GuideTask>;
    using Tasks = RowIndex<int, Task>;

    int battleHideHero = 0;  // hero that is hidden in battles; 0: none
    Vector3 toPos{0, 0, 0};  // the point at which a skill is to be aimed in the current step
    BattleHold battleHold;   // lets steps hold the battle while they explain

    BaseGuideDataManager();

    // At the login: loads the tables, then the tasks that the player has finished. The logout clears both.
    void InitConfig();
    void LoadNetInfo(const JsonValue& login);
    void Clear();
    // Whether the player's progress is known. True also for a new player without a lord, whose choice the
    // tutorial guides.
    bool IsNetFetch() const;

    void OnChangeScene();
    // Starts the next task, if there is one. A running task isn't started again.
    void SelectTaskData();
    void SetBattleCastGuideInfo(std::optional<BattleCastGuideInfo> info) { battleEvent_ = info; }
    const std::optional<BattleCastGuideInfo>& GetCurBattleCastGuideInfo() const { return battleEvent_; }

    // None for an unknown number. Weak tasks are never started, and not found here.
    GuideTask* GetTaskDataConfig(int id) const { return tasks_.Get(id).get(); }
    const Tasks& GetTaskDic() const { return tasks_; }
    GuideTask* GetTaskData() const { return task_.get(); }
    // The step that is shown; none between two tasks.
    Step GetCurStepData() const { return step_; }
    Step GetStepData(int number) const { return task_ ? task_->Get(number) : nullptr; }
    int GetStep() const { return task_ ? number_ : -1; }
    bool NeedHide(int heroId) const { return heroId == battleHideHero; }
    // The last task that was finished since the login; -1 for none.
    int GetLastGuideId() const { return lastTaskId_; }
    void SetLastGuideId(int id) { lastTaskId_ = id; }

    void StartNewGuideTask(Task task);
    // Called when the shown step is done.
    void DoNextGuideStep();
    // Jumps to a step: the one after `number` comes next.
    void SetSkipToStep(int number);
    // Tells the server that a step has finished its task.
    void Report(const GuideStepEntity& step);
    // Finishes a task without its remaining steps, which the player no longer needs.
    void Finish(GuideTask& task);
    // Ends all hints that lead to a button of the main screen.
    void EndHints(const std::string& button);
    void OnEndGuideTask();
    void ClearCurTaskData();
    // Ends a task whose player was let go before he had done everything: another battle teaches it again.
    void BreakOff();
    // Lets a task run again.
    void ResetGuideById(int id);
    // After this the next task first closes all windows, as after a login.
    void ForgetFinished() { lastTaskId_ = -1; }

    static void CreateGuideView();

  private:
    // These functions are in guide_choice.cpp.
    void PickTasksForScene();
    bool IsCandidate(const GuideTask& task) const;
    Task GetNextTaskData() const;
    bool Qualifies(const GuideTask& task) const;
    bool IsFulfil(const GuideTask& task) const;
    bool IsFulfillWhenBattle(GuideTask& task) const;

    // These functions are in guide_progress.cpp.
    Routine RunNextStep();
    Routine LeaveForMainScene();
    void PrepareScreen(const GuideTask& task) const;
    bool IsPassed(const GuideStepEntity& step) const;
    void CloseTask();
    void OnReported();
    void BlockScreen();
    void UnblockScreen();

    void ResetGuideData();

    Tasks tasks_, candidates_, weakTasks_;
    std::optional<BattleCastGuideInfo> battleEvent_;
    Task task_;
    Step step_ = nullptr;
    int number_ = -1;  // number of the current step; -1 before the first
    int lastTaskId_ = -1;
    int reportedTaskId_ = -1;  // the running task, once its end was reported to the server
    bool isNetFetch_ = false;
    bool isMainScene_ = false;
    RoutineHandle routine_;
    Ref<SceneObject> blocker_;
};

}  // namespace lordward
