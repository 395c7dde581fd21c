// The player's tasks: the main-line task, the daily tasks, and the achievements, with the boxes that their
// scores open. The server counts the progress; the manager tells which rewards can be taken. Windows send the
// claims themselves.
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

// The player's progress with a task, or with a kind of task.
struct OperateInfo {
    int operateId = 0;
    std::int64_t operateValue = 0;
};

class TaskManager : public ISingletonManager<TaskManager>, public IBaseManager {
  public:
    // Daily tasks with rules of their own.
    enum DailyTask { StaminaGift = 1, VipGift = 2, MONTH_CARD_ID = 3, LIFE_CARD_ID = 15 };
    enum BoxType { AchieveBox = 1, DailyBox = 2, SocietyBox = 3 };
    static constexpr int RECHARGE_ID = 34;       // the kind of task that counts payments
    static constexpr int achievePoints = 10018;  // id of the item
    using BoxDic = RowIndex<int, const TaskScoreBoxEntity*>;
    using Boxes = std::vector<const TaskScoreBoxEntity*>;

    void Init() override;
    void Clear() override;

    // Reads the login's data, later changes of them, and pushes.
    void InitTaskInfo(const JsonValue& login);
    void UpdateDailyTask(const JsonValue& player);
    void UpdateMainLineTaskId(const JsonValue& step);
    void UpdateDailyTaskInfo(const JsonValue& push);
    void UpdateMainLineTaskInfo(const JsonValue& push);
    void AddDailyTaskGetedRewards(int id);
    void AddDailyTaskBoxGetedRewards(int id);
    void AddAchieveTaskGetedRewards(int id);
    void AddAchieveBoxGetedRewards(int id);

    // The daily tasks: those whose reward can be taken come first, taken ones last.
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

    // Achievements by type, each with chains of tasks. GetNextEntity gives the first task of a chain that
    // isn't taken, or else the last one.
    std::vector<int> GetAchieveTypes() const;
    std::vector<int> GetTypeTaskIds(int type) const;
    const AchieveTaskEntity* GetNextEntity(int type, int chain) const;
    bool GetIsGetedAchieveTask(int id) const;
    // The player's progress of a kind, and whether it is enough for a task. For some kinds, less is better.
    const OperateInfo& GetAchieveTaskInfoOfTaskId(int kind);
    static bool IsLessBetter(int kind);
    bool IsAchieved(const AchieveTaskEntity& task);

    const BoxDic& GetDailyTaskBoxDic() const { return dailyBoxes_; }
    const BoxDic& GetSocietyTaskBoxDic() const { return societyBoxes_; }
    const TaskScoreBoxEntity* GetTaskBoxById(int id) const { return allBoxes_.Get(id); }
    Boxes GetTaskScoreBoxWithType(int type) const;
    // Whether a box of the daily tasks or of the guild's was taken.
    bool IsGetedDailyTaskBox(int id) const;
    // The first box of the achievements that isn't taken, or none.
    const TaskScoreBoxEntity* GetCurAchieveBox() const;

    bool TaskRed() const;
    bool AchieveRed() const;
    bool GetTypeRed(int type) const;
    void UpdataDailyTaskRed();
    void UpdataAchieveRed();
    void UpdataAchieveBoxRed();

    Signal<> updateTaskDel;          // some progress has changed
    Signal<> mainLineUpdateTaskDel;  // the main-line task or its progress has changed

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
