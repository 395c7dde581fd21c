// A task of the tutorial with its steps, and how far the player is with it.
#pragma once

#include <cstdint>
#include <map>

#include "guide_step_entity.pb.h"
#include "guide_task_entity.pb.h"

namespace lordward {

class GuideTask {
  public:
    explicit GuideTask(const GuideTaskEntity& row) : row(&row) {}

    const GuideTaskEntity* row;
    bool IsEnd = false;
    int ArriveSetp = 0;                 // the step at which the player stopped in the last run
    std::uint64_t SkillInstanceId = 0;  // unit whose skill has last started the task

    int Id() const { return row->Id(); }

    // Adds a step. When several rows have the same number, the first one counts, unless a later one is for
    // the player's own lord.
    void Add(int index, const GuideStepEntity& step);
    const GuideStepEntity* Get(int index) const;
    int Count() const { return int(steps_.size()); }
    // Whether the player may ignore all of its steps.
    bool IsHint() const;

    // Whether the task may start: depends on the story, the player's level, items and main-line task.
    bool IsFulfil() const;
    bool IsOverLevel() const;
    // Whether the task's battle is won already. True also for a task without a battle.
    bool IsBattleStoryId() const;

  private:
    bool IsStoryId() const;
    bool IsLevel() const;
    bool IsBagItemInfo() const;
    bool IsMainLineId() const;

    std::map<int, const GuideStepEntity*> steps_;
};

}  // namespace lordward
