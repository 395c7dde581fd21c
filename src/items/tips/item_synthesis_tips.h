#pragma once

#include "items/cells/knapsack_item_ctr.h"
#include "items/tips/item_tips_base.h"

namespace lordward {

// An item that can be made into a better one: the materials, the result, and how many to make.
class ItemSynthesisTips : public ItemTipsBase {
  public:
    static constexpr const char* PATH = "ItemSynthesisTips";

    Ref<KnapsackItemCtr> material, product;
    Ref<SceneObject> mUseBtn;
    FIELDS(ItemTipsBase, material, product, mUseBtn)

    void OnCreate() override;

  protected:
    void SetRelevant(const ItemEntity& config) override;

  private:
    void ShowNeed();
    void OnUse();

    int productId_ = 0;
    int needNumByOne_ = 1;
};

}  // namespace lordward
