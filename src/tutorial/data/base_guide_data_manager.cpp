/*
 * Fills the tutorial's tasks from the tables, marks those that the player has finished, and
 * chooses a task when asked. InitConfig has to run before LoadNetInfo, because saved progress is
 * matched with tasks that exist by then. A scene change picks the candidates and drops the running
 * task; SelectTaskData then starts the best of them.
 */
#include "tutorial/data/base_guide_data_manager.h"

#include "config/load_table.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "game_config_guide_step.pb.h"
#include "game_config_guide_task.pb.h"
#include "heroes/hero_manager.h"
#include "player/player_manager.h"
#include "tutorial/state/guide_interface.h"
#include "tutorial/state/guide_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

template class ISingletonManager<BaseGuideDataManager>;

// The tutorial ends some tasks with a new hero, and shows that hero itself.
BaseGuideDataManager::BaseGuideDataManager() {
    HeroManager::Instance().newHeroRules.push_back(Bind(this, [this] {
        constexpr int firstFriend = 320, secondFriend = 710;
        const bool isShown = lastTaskId_ == firstFriend || lastTaskId_ == secondFriend;
        return isShown ? HeroManager::NewHero::Hide : HeroManager::NewHero::Show;
    }));
}

void BaseGuideDataManager::InitConfig() {
    Clear();
    GuideInterface::Instance().Init();
    // A GuideTask keeps a pointer to its row, so the table has to outlive the tasks.
    for (const GuideTaskEntity& row : LoadTable<GameConfigGuideTask>().root()) {
        (row.Type() == GWeak ? weakTasks_ : tasks_)[row.Id()] = std::make_shared<GuideTask>(row);
    }
    // Steps come second, since each is added to a task that must already exist. A step whose id
    // belongs to no task is left out.
    for (const GuideStepEntity& row : LoadTable<GameConfigGuideStep>().root()) {
        Task task = tasks_.Get(row.Id());
        if (!task) task = weakTasks_.Get(row.Id());
        if (task) task->Add(row.Step(), row);
    }
}

void BaseGuideDataManager::LoadNetInfo(const JsonValue& login) {
    if (!GuideManager::IsOn() || GuideManager::IsHolding()) return;
    isNetFetch_ = true;
    ResetGuideData();
    ForEachEntry(login.Get("guideInfo"), [this](const JsonValue& entry) {
        const Task task = tasks_.Get(entry.Get("guideId").GetInt());
        if (!task) return;
        task->IsEnd = entry.Get("guideIsEnd").GetInt() == 1;
        if (task->IsEnd) return;
        task->ArriveSetp = entry.Get("guideStep").GetInt();
        // With several unfinished entries the last one counts. step_ isn't set here, so
        // SelectTaskData doesn't take this task for a running one.
        task_ = task;
    });
}

void BaseGuideDataManager::Clear() {
    GuideInterface::Instance().Clear();
    ResetGuideData();
    routine_.Stop();
    // A stopped routine no longer removes its own blocker, so that is done here.
    UnblockScreen();
    ClearCurTaskData();
    tasks_.clear();
    candidates_.clear();
    battleEvent_.reset();
    number_ = lastTaskId_ = reportedTaskId_ = -1;
    isNetFetch_ = false;
}

void BaseGuideDataManager::ResetGuideData() {
    for (const auto& [id, task] : tasks_) task->IsEnd = false;
    if (GuideManager::HasInstance()) GuideManager::Instance().SetIsGuiding(false);
}

void BaseGuideDataManager::ResetGuideById(int id) {
    if (GuideTask* task = GetTaskDataConfig(id)) task->IsEnd = false;
}

bool BaseGuideDataManager::IsNetFetch() const {
    return isNetFetch_ || !PlayerManager::Instance().GetPlayerMainHeroInfo();
}

void BaseGuideDataManager::OnChangeScene() {
    const KXScene* scene = KXSceneManager::GetInstance().GetCurrentScene();
    // Must be known before the candidates are picked, because IsCandidate reads it.
    isMainScene_ = scene && scene->GetName() == KXSceneManager::SCENE_MAIN_SCENE;
    PickTasksForScene();
    if (task_) ClearCurTaskData();
}

void BaseGuideDataManager::SelectTaskData() {
    const Task next = GetNextTaskData();
    // A task that already shows a step goes on; starting it again would take the player back to
    // its first step.
    if (next && next == task_ && step_) return;
    if (!next || !GuideManager::IsOn()) return ClearCurTaskData();
    StartNewGuideTask(next);
}

}  // namespace lordward
