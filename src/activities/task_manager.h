// The player's tasks: the one of the main line, those of the day, and the achievements, with the boxes that
// their scores open. The server counts; here stands what can be taken. Windows send the claims themselves.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/row_index.h"
#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

class AchieveTaskEntity;
class DailyTaskEntity;
class MainLineTaskEntity;
class TaskScoreBoxEntity;

namespace lordward {

enum class TaskState {
    None = 1,
    Complete = 2,  // the reward can be taken
    Doing = 3,
    UnCondition = 4,  // the player's level is too low
    GetedReward = 5,
};

// How far the player is with a task, or with a kind of task.
struct OperateInfo {
    int operateId = 0;
    std::int64_t operateValue = 0;
};

class TaskManager : public ISingletonManager<TaskManager>, public IBaseManager {
  public:
    // Daily tasks with rules of their own.
    enum DailyTask { StaminaGift = 1, VipGift = 2, MONTH_CARD_ID = 3, LIFE_CARD_ID = 15 };
    enum BoxType { AchieveBox = 1, DailyBox = 2, SocietyBox = 3 };
    static constexpr int RECHARGE_ID = 34;       // the kind that counts what was paid
    static constexpr int achievePoints = 10018;  // an item
    using BoxDic = RowIndex<int, const TaskScoreBoxEntity*>;
    using Boxes = std::vector<const TaskScoreBoxEntity*>;

    void Init() override;
    void Clear() override;

    // The login's data, later changes of them, and pushes.
    void InitTaskInfo(const JsonValue& login);
    void UpdateDailyTask(const JsonValue& player);
    void UpdateMainLineTaskId(const JsonValue& step);
    void UpdateDailyTaskInfo(const JsonValue& push);
    void UpdateMainLineTaskInfo(const JsonValue& push);
    void AddDailyTaskGetedRewards(int id);
    void AddDailyTaskBoxGetedRewards(int id);
    void AddAchieveTaskGetedRewards(int id);
    void AddAchieveBoxGetedRewards(int id);

    // Tasks of the day: what can be taken comes first, what is taken last.
    std::vector<const DailyTaskEntity*> GetDailyTaskConfigs();
    const DailyTaskEntity* GetDailyConfigOfTaskId(int id) const { return dailyTasks_.Get(id); }
    TaskState GetDailyTaskStateOfTaskId(int id);
    const OperateInfo& GetDailyTaskInfoOfTaskId(int id);
    int GetScore() const { return score_; }
    bool IsTaskPhyPower() const;

    int GetCurMainLineTaskId() const { return mainLineId_; }
    int GetCurMainLineValue() const { return mainLineValue_; }
    const MainLineTaskEntity* GetMainLineConfigOfId(int id) const { return mainLine_.Get(id); }
    TaskState GetMainLineTaskStateOfId(int id) const;

    // Achievements by type, each with chains of tasks. The next task of a chain is the last one, once all are
    // taken.
    std::vector<int> GetAchieveTypes() const;
    std::vector<int> GetTypeTaskIds(int type) const;
    const AchieveTaskEntity* GetNextEntity(int type, int chain) const;
    bool GetIsGetedAchieveTask(int id) const;
    // How much there is of a kind of progress, and whether that is enough: of some kinds less is better.
    const OperateInfo& GetAchieveTaskInfoOfTaskId(int kind);
    static bool IsLessBetter(int kind);
    bool IsAchieved(const AchieveTaskEntity& task);

    const BoxDic& GetDailyTaskBoxDic() const { return dailyBoxes_; }
    const BoxDic& GetSocietyTaskBoxDic() const { return societyBoxes_; }
    const TaskScoreBoxEntity* GetTaskBoxById(int id) const { return allBoxes_.Get(id); }
    Boxes GetTaskScoreBoxWithType(int type) const;
    // Of the day, and of the guild.
    bool IsGetedDailyTaskBox(int id) const;
    // The first one that isn't taken, or none.
    const TaskScoreBoxEntity* GetCurAchieveBox() const;

    bool TaskRed() const;
    bool AchieveRed() const;
    bool GetTypeRed(int type) const;
    void UpdataDailyTaskRed();
    void UpdataAchieveRed();
    void UpdataAchieveBoxRed();

    Signal<> updateTaskDel;          // some kind of progress has changed
    Signal<> mainLineUpdateTaskDel;  // another main-line task, or its progress

  private:
    using Chains = RowIndex<int, std::vector<const AchieveTaskEntity*>>;

    void LoadTables();
    bool HasDailyReward();

    RowIndex<int, const MainLineTaskEntity*> mainLine_;
    RowIndex<int, const DailyTaskEntity*> dailyTasks_;
    RowIndex<int, Chains> achievements_;
    BoxDic allBoxes_, achieveBoxes_, dailyBoxes_, societyBoxes_;

    std::map<int, OperateInfo> dailyInfos_, kindInfos_;
    std::vector<int> takenDaily_, takenDailyBoxes_, takenAchieve_, takenAchieveBoxes_;
    int score_ = 0;
    int mainLineId_ = 0, mainLineValue_ = 0;
    bool taskRed_ = false, achieveTaskRed_ = false, achieveBoxRed_ = false;
    std::map<int, bool> typeRed_;
};

}  // namespace lordward
