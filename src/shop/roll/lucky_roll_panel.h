#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "ui/controls/quality_ground.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct FestivalTargets;

// What a gear of the dice brings, with a mark on what the player has won.
class LuckyRollRewardListItem : public Component {
  public:
    Ref<QualityGround> quality;
    Ref<Label> itemTitle;
    Ref<Grid> rewardGrid;
    FIELDS(Component, quality, itemTitle, rewardGrid)

    void Init(const FestivalTargets& target);
};

// The festival's dice: a few throws for nothing, more for diamonds.
class LuckyRollPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "LuckyRollPanel";

    Ref<LuckyRollRewardListItem> preItem;
    Ref<Grid> grid;
    Ref<Label> timeLab, rollTimesLab;
    Ref<SceneObject> rollBtn, addBtn, addCost, dice;
    FIELDS(UIComponent, preItem, grid, timeLab, rollTimesLab, rollBtn, addBtn, addCost, dice)

    void OnCreate() override;
    void End() override;

  private:
    void ShowData() override;
    void OnRoll();
    void OnRolled(const JsonValue& reply);
    void OnAddRoll();
    void BuyRoll(int price);
    void EndAnim();

    JsonValue reward_ = nullptr;  // until it is shown
};

}  // namespace lordward
