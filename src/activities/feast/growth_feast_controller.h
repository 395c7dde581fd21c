#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class GrowthFeastEntity;

namespace lordward {

// What a recharge unlocks: one line of the feast.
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

    // None where the line has nothing for the level.
    void Init(const GrowthFeastEntity* row, Callback<void()> onTaken);
};

// The growth feast, seven levels at a time.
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
