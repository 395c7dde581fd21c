/*
 * Keeps the tasks handed out by the server beside their config rows, and works out from both
 * whether the tavern shows a red mark. Init indexes the rows and LoadBarTask fills the tasks, both
 * by task id. A finishTime of 0 means that a task hasn't been started; with any other value its
 * heroes count as away, which in turn limits what the other tasks can use.
 */
#include "player/tavern_tasks.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "game_config_bar_task.pb.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "net/game_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

void TavernTasks::Init() {
    // The map points into the loaded table, so the rows must stay in place until Clear.
    for (const BarTaskEntity& row : LoadTable<GameConfigBarTask>().root()) rows_[row.Id()] = &row;
}

void TavernTasks::Clear() {
    rows_.clear();
    tasks_.clear();
}

void TavernTasks::LoadBarTask(const JsonValue& json) {
    const JsonValue info = json.Get("barTaskInfo");
    // Without this key the tasks and the time stay as they were.
    if (info.IsNull()) return;
    produceNextTaskTime = info.Get("produceNextTaskTime").GetInt();
    Refill(tasks_, info.Get("taskList"), [](auto& filled, const JsonValue& json) {
        BarTaskInfo task;
        task.Init(json);
        filled[json.Get("taskId").GetInt()] = task;
    });
}

void TavernTasks::LoadBarTaskRefreshCount(const JsonValue& json) {
    const JsonValue count = json.Get("barTaskRefreshedCount");
    if (!count.IsNull()) barTaskRefreshedCount = count.GetInt();
}

const BarTaskEntity* TavernTasks::GetBarTaskEntity(int id) const {
    // Find gives a pointer to the map's value, which is itself a pointer, hence the second step.
    auto* row = Find(rows_, id);
    return row ? *row : nullptr;
}

std::vector<const BarTaskInfo*> TavernTasks::GetBarTaskInfos() const {
    std::vector<const BarTaskInfo*> tasks;
    // The pointers lead into tasks_, so they hold only until the tasks are loaded again, removed
    // or cleared.
    for (const auto& [id, task] : tasks_) tasks.push_back(&task);
    return tasks;
}

const BarTaskInfo* TavernTasks::GetBarTaskInfoById(int taskId) const { return Find(tasks_, taskId); }

bool TavernTasks::CheckBarTaskRed(const BarTaskInfo& task, const BarTaskEntity& row) const {
    // For a started task only the time counts; its camps no longer matter.
    if (task.finishTime != 0) return GameManager::Instance().GetCurrentTime() >= task.finishTime;
    // A camp listed several times needs as many free heroes. Camps 1, 1, 3 ask for two of camp 1
    // and one of camp 3; with a single free hero of camp 1 the test 1 >= 2 fails. A row without
    // camps passes.
    return std::ranges::all_of(row.Camps(), [&](int camp) {
        return std::ssize(FreeHeroes(camp)) >= std::ranges::count(row.Camps(), camp);
    });
}

bool TavernTasks::PubShowRed() const {
    if (!GotoFucManager::Instance().OpenFunction(WndType::Pub, false)) return false;
    return std::ranges::any_of(tasks_, [this](const auto& entry) {
        // A task whose config row is unknown can't cause the mark.
        const BarTaskEntity* row = GetBarTaskEntity(entry.first);
        return row && CheckBarTaskRed(entry.second, *row);
    });
}

std::vector<int> TavernTasks::FreeHeroes(int camp) const {
    const auto isAway = [this](int heroId) {
        return std::ranges::any_of(tasks_, [heroId](const auto& entry) {
            const BarTaskInfo& task = entry.second;
            // Heroes stay away even after finishTime has passed, until their task is gone from
            // tasks_ or its finishTime is 0 again.
            return task.finishTime != 0 && std::ranges::count(task.heroIds, heroId) > 0;
        });
    };
    std::vector<int> heroes;
    for (const auto& [id, hero] : HeroManager::Instance().GetHeroInfo()) {
        if (hero.config && hero.config->Camp() == camp && !isAway(id)) heroes.push_back(id);
    }
    return heroes;
}

}  // namespace lordward
