#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "items/cells/knapsack_item_ctr.h"
#include "items/tips/item_tips_base.h"

namespace lordward {

// A box that gives one of several things: the player chooses one, and how many boxes to open for it.
class ItemChooseTips : public ItemTipsBase {
  public:
    static constexpr const char* PATH = "ItemChooseTips";

    Ref<Grid> item_grid;
    Ref<ScrollView> scrollView;
    Ref<SceneObject> mUseBtn;
    FIELDS(ItemTipsBase, item_grid, scrollView, mUseBtn)

    void OnCreate() override;

  protected:
    void SetRelevant(const ItemEntity& config) override;

  private:
    void Choose(KnapsackItemCtr* reward);
    void OnUse();

    std::vector<KnapsackItemCtr*> rewards_;
    // The box whose contents are shown, and how many of it the player has.
    std::pair<int, std::int64_t> boxes_;
    int selectId_ = 0;
};

}  // namespace lordward
