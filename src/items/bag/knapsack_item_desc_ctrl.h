#pragma once

#include <vector>

#include "items/tips/item_tips_base.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

// The plain tips of an item: its description, and buttons to use it.
class KnapsackItemDescCtrl : public ItemTipsBase {
  public:
    static constexpr const char* PATH = "itemTpis";

    Ref<SceneObject> mUseBtn, mSellBtn;
    Ref<Label> mBtnText_1, mBtnText_2, noFullLab;
    FIELDS(ItemTipsBase, mUseBtn, mSellBtn, mBtnText_1, mBtnText_2, noFullLab)

  protected:
    void SetRelevant(const ItemEntity& config) override;

  private:
    using Action = SystemDelegate::VoidDelegate;

    void SetButtonState(const ItemEntity& config);
    void SetFragmentState(int heroId);
    // Sets the golden button on the right; the other button uses all items at once.
    void SetUse(const char* text, Action action);
    void SetUseAll(Action action);
    Action Goto(int function, std::vector<int> values = {}) const;
    void Use(std::int64_t num);
};

}  // namespace lordward
