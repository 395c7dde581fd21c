#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class GrowthFeastEntity;

namespace lordward {

// The head of a line of the feast: the recharge that unlocks the line.
class GrowthFeastTargetMoneyItem : public Component {
  public:
    Ref<Label> costLab, numLab;
    Ref<SceneObject> lockObj, numObj;
    FIELDS(Component, costLab, numLab, lockObj, numObj)

    void Init(int target);

  private:
    void OnLock(int target);
};

// The reward of a level in one of the lines.
class GrowthFeastRewards : public Component {
  public:
    Ref<Sprite> ground;
    Ref<Grid> grid;
    Ref<SceneObject> lockObj, tickObj, glowObj;
    FIELDS(Component, ground, grid, lockObj, tickObj, glowObj)

    // Shows a reward; none if the line has no reward at this level.
    void Init(const GrowthFeastEntity* row, Callback<void()> onTaken);
};

// The window of the growth feast, with seven levels on a page.
class GrowthFeastController : public UIComponent {
  public:
    static constexpr const char* PATH = "GrowthFeastPanel";

    Ref<Label> levelLab, costLab, rechargeLab;
    Ref<Slider> slider;
    Ref<SceneObject> upBtn, getBtn, rechargeBtn, leftBtn, rightBtn;
    Ref<Grid> targetGrid, levelGrid, rewardGrid;
    Ref<GrowthFeastTargetMoneyItem> targetItem;
    Ref<GrowthFeastRewards> rewardItem;
    Ref<Label> levelItem;
    FIELDS(UIComponent, levelLab, costLab, rechargeLab, slider, upBtn, getBtn, rechargeBtn, leftBtn, rightBtn,
           targetGrid, levelGrid, rewardGrid, targetItem, rewardItem, levelItem)

    void OnCreate() override;

  private:
    void ShowLevelPage();
    void ShowData() override;
    void ShowPoints();
    void ShowRewards();
    void ShowArrows();
    void TurnPage(int by);
    void OnLevelUp();
    void OnRisen();

    int pageNum_ = 0;
};

}  // namespace lordward
