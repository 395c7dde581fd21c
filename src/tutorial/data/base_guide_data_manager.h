// The tutorial's tasks: which of them may start where the player is, which one runs, and which of its steps
// is next.
//
// Events choose a task (GuideInterface). Its steps go to the overlay one by one, which shows them and comes
// back here once the player has done what they ask (GuideView). After the last one the server hears that the
// task is finished, and its answer brings the next task.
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

    int battleHideHero = 0;  // whom battles hide from the player; 0: nobody
    Vector3 toPos{0, 0, 0};  // where the current step wants a skill to be aimed
    BattleHold battleHold;   // steps of a battle hold it while they explain

    BaseGuideDataManager();

    // The login: the tables, then what the player has finished. The logout forgets both.
    void InitConfig();
    void LoadNetInfo(const JsonValue& login);
    void Clear();
    // Also before there is a lord: his choice is guided, too.
    bool IsNetFetch() const;

    void OnChangeScene();
    // Starts the next task, if there is one. The one that runs isn't started anew.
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
    // Finished since the login; -1 for none.
    int GetLastGuideId() const { return lastTaskId_; }
    void SetLastGuideId(int id) { lastTaskId_ = id; }

    void StartNewGuideTask(Task task);
    // The shown step is done.
    void DoNextGuideStep();
    // The next step is the one after this.
    void SetSkipToStep(int number);
    // Tells the server that a step has finished its task.
    void Report(const GuideStepEntity& step);
    // Without its steps, which the player no longer needs.
    void Finish(GuideTask& task);
    // All hints that lead to a button of the main screen.
    void EndHints(const std::string& button);
    void OnEndGuideTask();
    void ClearCurTaskData();
    // The player was let go before he had done what was asked: another battle teaches it again.
    void BreakOff();
    // The task may run again.
    void ResetGuideById(int id);
    // As after a login: the next task first closes all windows.
    void ForgetFinished() { lastTaskId_ = -1; }

    static void CreateGuideView();

  private:
    // guide_choice.cpp
    void PickTasksForScene();
    bool IsCandidate(const GuideTask& task) const;
    Task GetNextTaskData() const;
    bool Qualifies(const GuideTask& task) const;
    bool IsFulfil(const GuideTask& task) const;
    bool IsFulfillWhenBattle(GuideTask& task) const;

    // guide_progress.cpp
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
    int number_ = -1;  // of the step that was reached; -1 before the first
    int lastTaskId_ = -1;
    int reportedTaskId_ = -1;  // the running one, once the server has heard of its end
    bool isNetFetch_ = false;
    bool isMainScene_ = false;
    RoutineHandle routine_;
    Ref<SceneObject> blocker_;
};

}  // namespace lordward
