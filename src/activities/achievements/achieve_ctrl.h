#pragma once

#include <map>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_root_component.h"

class AchieveTaskEntity;

namespace lordward {

class AchieveItemCtrl;
class JsonValue;

// The achievements: a tab for each type, with the next task of each chain, and the box that the points of all
// achievements open.
class AchieveCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "AchievementPanel";

    Ref<Label> targetValue;
    Ref<SceneObject> boxIcon, completeEffect;
    Ref<Slider> boxBar;
    Ref<TabStrip> tabs;
    Ref<AchieveItemCtrl> achieveObj;
    Ref<Grid> achieveGrid;
    Ref<ScrollView> scrollView;
    FIELDS(UIRootComponent, targetValue, boxIcon, completeEffect, boxBar, tabs, achieveObj, achieveGrid,
           scrollView)

    // Takes the reward of a task that is complete.
    void GetReward(const AchieveTaskEntity& task);

    void OnCreate() override;

  private:
    void ShowType(int tab);
    void ShowData() override;
    void ShowTasks();
    void ShowBox();
    static void OnTaken(int taskId);
    void OnBox();
    static void OnBoxTaken(int boxId);

    std::vector<int> types_;  // type of each tab
};

}  // namespace lordward
