// The tutorial's state for other features: whether it is on, and whether a step allows only what it shows.
// Layers below ask through uiHooks.isGuiding.
//
// New players are guided unless the build record says isOpenGuide = false, as most tests do.
#pragma once

#include "guide_task_entity.pb.h"
#include "net/lasting_component.h"

namespace lordward {

class GuideManager : public LastingComponent<GuideManager> {
  public:
    bool isGuide = true;
    FIELDS(Component, isGuide)

    bool IsGuide() const { return isGuide; }
    bool IsGuiding() const { return isGuiding_; }
    void SetIsGuiding(bool on) { isGuiding_ = on; }

    // False as long as there is no instance.
    static bool IsOn() { return HasInstance() && Instance().IsGuide(); }
    static bool IsHolding() { return HasInstance() && Instance().IsGuiding(); }

    // Tasks of battles, and tasks that run again and again.
    static bool IsBattleType(TaskType type) { return type == GBattle || type == GBattleLoop; }
    static bool IsLoopType(TaskType type) {
        return type == GLoop || type == GBattleLoop || type == GStoryLimit;
    }

    void OnCreate() override;

  private:
    bool isGuiding_ = false;
};

}  // namespace lordward
