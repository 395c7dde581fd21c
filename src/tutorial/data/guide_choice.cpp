// Chooses the next task.
#include "battle/battle_manager.h"
#include "player/player_info.h"
#include "tutorial/data/base_guide_data_manager.h"
#include "tutorial/state/guide_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// Whether a battle's task only starts once the player is back on the main screen.
bool GoesOnAtHome(const GuideTaskEntity& row) {
    return row.BattleCastType() == FinishBattle && row.Page() == "MainScene";
}

}  // namespace

void BaseGuideDataManager::PickTasksForScene() {
    candidates_.clear();
    for (const auto& [id, task] : tasks_) {
        if (IsCandidate(*task)) candidates_[id] = task;
    }
}

// The first sieve, at a scene change; Qualifies checks the rest each time a task is chosen.
bool BaseGuideDataManager::IsCandidate(const GuideTask& task) const {
    const GuideTaskEntity& row = *task.row;
    if (task.IsOverLevel() || (task.IsEnd && !GuideManager::IsLoopType(row.Type()))) return false;
    // Level tasks stay in the list on the main screen and in battles alike; Qualifies compares the
    // level later.
    if (row.Type() == GUpgrade) return true;
    const bool isOfBattle = GuideManager::IsBattleType(row.Type());
    if (isMainScene_) return !isOfBattle || (GoesOnAtHome(row) && task.IsBattleStoryId());
    if (!isOfBattle) return false;
    if (row.BattleType() == 0) return true;
    if (row.BattleType() != BattleManager::Instance().battleType) return false;
    // Only PveInstance battles are compared by wave, and a StoryId of 0 fits every wave.
    return row.BattleType() != BattleType::PveInstance || row.StoryId() == 0 ||
           row.StoryId() == BattleManager::GetStoryWaveId();
}

// A task for the player's new level comes before all others; otherwise the task with the lowest id is next.
BaseGuideDataManager::Task BaseGuideDataManager::GetNextTaskData() const {
    if (!KXSceneManager::HasInstance() || KXSceneManager::GetInstance().IsLoadingScene()) return nullptr;
    const auto rank = [](const GuideTask& task) {
        // Pairs compare their first part first, and false is less than true: a level task with id
        // 900 gives (false, 900) and goes before an ordinary one with (true, 320).
        return std::pair(task.row->Type() != GUpgrade, task.Id());
    };
    Task best;
    for (const auto& [id, task] : candidates_) {
        if (Qualifies(*task) && (!best || rank(*task) < rank(*best))) best = task;
    }
    return best;
}

bool BaseGuideDataManager::Qualifies(const GuideTask& task) const {
    const GuideTaskEntity& row = *task.row;
    if (row.Type() == GUpgrade) {
        // The level must match exactly: a row for level 12 no longer starts at level 13.
        return IsFulfil(task) && row.Level() == PlayerInfo::Instance().Level && !task.IsEnd;
    }
    // IsBattleStoryId is also true for a row without a battle, so such a GStoryLimit row never
    // starts.
    if (row.Type() == GStoryLimit && task.IsBattleStoryId()) return false;
    if (task.IsEnd && !GuideManager::IsLoopType(row.Type())) return false;
    if (!IsFulfil(task)) return false;
    if (!GuideManager::IsBattleType(row.Type())) return isMainScene_;
    // Fetches the task again from tasks_ because IsFulfillWhenBattle writes to it, and this one is
    // const.
    return isMainScene_ ? GoesOnAtHome(row) : IsFulfillWhenBattle(*tasks_.Get(task.Id()));
}

bool BaseGuideDataManager::IsFulfil(const GuideTask& task) const {
    if (task.Count() == 0 || !task.IsFulfil()) return false;
    const Task before = tasks_.Get(task.row->PreGuideId());
    // An id that isn't in tasks_, such as that of a weak task, sets no condition.
    return !before || before->IsEnd;
}

// The skill of a unit starts a task only once, even if another task is chosen then.
bool BaseGuideDataManager::IsFulfillWhenBattle(GuideTask& task) const {
    if (!battleEvent_) return false;
    const GuideTaskEntity& row = *task.row;
    // Zero in the table means that any value fits.
    const auto fits = [](int wanted, int is) { return wanted == 0 || wanted == is; };
    if (!fits(row.BattleType(), BattleManager::Instance().battleType)) return false;
    if (row.BattleType() == BattleType::PveInstance) {
        // Once its battle is won, only a FinishBattle row can still start here.
        if (row.BattleCastType() != FinishBattle && task.IsBattleStoryId()) return false;
        if (!fits(row.BattleStoryId(), BattleManager::GetStoryWaveId())) return false;
    }
    if (row.BattleCastType() != DefaultType && row.BattleCastType() != battleEvent_->battleType) return false;
    if (!fits(row.BattleResult(), battleEvent_->battleResult)) return false;
    if (row.BattleSkillId() != 0) {
        if (row.BattleSkillId() != battleEvent_->skillId) return false;
        // A new task has SkillInstanceId 0, so an event without a unit can't start it.
        if (task.SkillInstanceId == battleEvent_->instanceId) return false;
        task.SkillInstanceId = battleEvent_->instanceId;
    }
    // playerId is compared only for a death.
    return battleEvent_->battleType != GuideBattleType::PlayerDeath ||
           fits(row.BattlePlayerId(), battleEvent_->playerId);
}

}  // namespace lordward
