// The tasks that the tavern has handed out to the player.
#pragma once

#include <map>
#include <vector>

#include "config/row_index.h"
#include "player/bar_task_info.h"

class BarTaskEntity;

namespace lordward {

class TavernTasks {
  public:
    int produceNextTaskTime = 0;
    int barTaskRefreshedCount = 0;  // tasks bought today

    void LoadBarTask(const JsonValue& json);
    void LoadBarTaskRefreshCount(const JsonValue& json);

    // None for an unknown task.
    const BarTaskEntity* GetBarTaskEntity(int id) const;
    std::vector<const BarTaskInfo*> GetBarTaskInfos() const;
    const BarTaskInfo* GetBarTaskInfoById(int taskId) const;
    // Removes a task that the server no longer has.
    void RemoveBarTask(int taskId) { tasks_.erase(taskId); }

    // Whether a task can be started, or is done.
    bool CheckBarTaskRed(const BarTaskInfo& task, const BarTaskEntity& row) const;
    bool PubShowRed() const;
    // The heroes of a camp that aren't away on a task.
    std::vector<int> FreeHeroes(int camp) const;

  protected:
    void Init();
    void Clear();

  private:
    std::map<int, const BarTaskEntity*> rows_;
    RowIndex<int, BarTaskInfo> tasks_;  // in the order of the board
};

}  // namespace lordward
