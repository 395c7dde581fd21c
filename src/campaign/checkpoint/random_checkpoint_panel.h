/*
 * Declares the window of the random checkpoint and the two kinds of cell that it fills, one for a
 * path and one for a task. The panel holds a template of each cell and a grid to put the copies
 * in, and calls Init on each copy with its data. Every Ref member is also named in the FIELDS line
 * of its class, so keep the two in step.
 */
#pragma once

#include "campaign/story/waves/story_cost_button.h"
#include "foundation/json_value.h"
#include "ui/panels/ui_component.h"

// Declared outside the namespace, because the generated message is global; inside lordward this
// would name a different type.
class ChapterWaveRoundListEntity;

namespace lordward {

// The monsters of a path: a head for each round.
class RandomWaveitem : public Component {
  public:
    Ref<Label> pathIndexLab;
    Ref<Grid> grid;
    // The template for a single head; Init copies it into the grid once for each round.
    Ref<SceneObject> preItem;
    FIELDS(Component, pathIndexLab, grid, preItem)

    void Init(int index, const ChapterWaveRoundListEntity& rounds);
};

// A share of the monsters that the player has to slay, and the reward for it.
class RandomTaskItem : public Component {
  public:
    Ref<Label> desLab, rewardNumLab;
    Ref<Sprite> rewardIcon;
    FIELDS(Component, desLab, rewardNumLab, rewardIcon)

    void Init(const JsonValue& task);
};

// The window of the unmapped roads.
class RandomCheckpointPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "RandomCheckpointPanel";

    Ref<Label> monsterLv, boxName, surplusStarNumLab, surplusVitalityNumLab, refreshVitalityNumLab,
        selectCostDescLab;
    Ref<Sprite> mapTexIcon, boxIcon;
    Ref<Grid> monsterGrid, taskGrid;
    Ref<RandomWaveitem> preWaveItem;
    Ref<RandomTaskItem> preTaskRewardItem;
    Ref<SceneObject> monsterInfoBtn, addVitalityBtn, leftSelectBtn, rightSelectBtn;
    // These four show a price on the button itself. The price of more vitality appears in a dialog
    // instead, so its button is a plain object.
    Ref<StoryCostButton> exchangeBoxBtn, openBoxBtn, refreshBtn, battleBtn;
    FIELDS(UIComponent, monsterLv, boxName, surplusStarNumLab, surplusVitalityNumLab, refreshVitalityNumLab,
           selectCostDescLab, mapTexIcon, boxIcon, monsterGrid, taskGrid, preWaveItem, preTaskRewardItem,
           monsterInfoBtn, addVitalityBtn, leftSelectBtn, rightSelectBtn, exchangeBoxBtn, openBoxBtn,
           refreshBtn, battleBtn)

    void OnCreate() override;
    void ShowData() override;

  private:
    void RefreshData();
    void RefreshBoxData();
    // Moves by the step and applies the plan found there; 0 applies the current plan again.
    void CalculateEnergyPlanIndex(int step);

    void OnRefreshMap();
    void OnExchangeBox();
    void OnOpenBox();
    void OnAddVitality();
    void OnMonsterInfo();
    void OnBattle();

    // A position in the list of energy plans, kept within it by CalculateEnergyPlanIndex.
    int energyPlanIndex_ = 0;
};

}  // namespace lordward
