#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/items/item_cell.h"

namespace lordward {

// The prizes of one level, from which the player chooses some for a round.
class HappyLotterySelectRewardItem : public Component {
  public:
    Ref<Label> rewardTitle;
    Ref<Grid> rewardGrid;
    FIELDS(Component, rewardTitle, rewardGrid)

    // Shows the prizes of a level, with none chosen.
    void InitBase(int level);
    // The chosen prizes, in the order of choice.
    const std::vector<int>& GetSelectReward() const { return chosen_; }
    bool IsComplete() const;

  private:
    void OnClickItem(int place);
    void ShowChosen();

    int level_ = 0;
    std::vector<int> prizes_, chosen_;
};

}  // namespace lordward
