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
    int ArriveSetp = 0;                 // where the player stopped when he was last here
    std::uint64_t SkillInstanceId = 0;  // whose skill has started it last

    int Id() const { return row->Id(); }

    // The first row of a number stays, unless a later one is for the player's own lord.
    void Add(int index, const GuideStepEntity& step);
    const GuideStepEntity* Get(int index) const;
    int Count() const { return int(steps_.size()); }

    // Whether it may start: the story, the player's level, his items and his main-line task.
    bool IsFulfil() const;
    bool IsOverLevel() const;
    // Its battle is won already; also when it names none.
    bool IsBattleStoryId() const;

  private:
    bool IsStoryId() const;
    bool IsLevel() const;
    bool IsBagItemInfo() const;
    bool IsMainLineId() const;

    std::map<int, const GuideStepEntity*> steps_;
};

}  // namespace lordward
