#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/json_value.h"
#include "ui/controls/quality_ground.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct FestivalTargets;

// The rewards of one result of the dice, with a mark on those that the player has won.
class LuckyRollRewardListItem : public Component {
  public:
    Ref<QualityGround> quality;
    Ref<Label> itemTitle;
    Ref<Grid> rewardGrid;
    FIELDS(Component, quality, itemTitle, rewardGrid)

    void Init(const FestivalTargets& target);
};

// The festival's dice: a few throws are free, further ones cost diamonds.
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

    JsonValue reward_ = nullptr;  // the won reward, until it is shown
};

}  // namespace lordward
