#pragma once

#include <string>
#include <vector>

#include "bosses/wild/wild_boss_item_ctrl.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A place for a reward box.
class WildBossBoxItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> countLab;
    Ref<SceneObject> shineObj;
    FIELDS(Component, icon, countLab, shineObj)

    // Without a box the place is empty.
    void Init(const Reward* box, bool canOpen);
};

// The wild bosses that can be fought now, the balls that call new ones, and the boxes that the player has
// earned.
class WildBossListCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "WildBossListPanel";

    Ref<Grid> bossGrid, boxGrid;
    Ref<WildBossItemCtrl> bossItem;
    Ref<WildBossBoxItem> boxItem;
    Ref<SceneObject> callBtn, composeBtn, leftBtn, rightBtn, redObj, boxRedObj, noneObj;
    Ref<Sprite> ballSp;
    Ref<Label> ballLab, hintLab, coolLab;
    FIELDS(UIComponent, bossGrid, boxGrid, bossItem, boxItem, callBtn, composeBtn, leftBtn, rightBtn, redObj,
           boxRedObj, noneObj, ballSp, ballLab, hintLab, coolLab)

    // What opening a box costs now; 0 once the time between two free boxes is over.
    static int GetCostNum();

    void OnCreate() override;
    void OnResume() override;
    void ShowData() override;

  private:
    void LoadBosses();
    void ShowBosses(const JsonValue& push);
    void ShowBalls();
    void ShowBoxes();
    void ShowRest();
    void OnSwitchBall();
    void OnCall();
    void ShowCalled(const std::vector<std::string>& before);
    void OnBox(int type);
    void OpenBox(int type);

    std::vector<std::string> bosses_;
    std::vector<Reward> boxes_;  // the best first
    bool isNormalCall_ = true;
    bool hasCalled_ = false;
    bool isBoxAsked_ = false;
};

}  // namespace lordward
