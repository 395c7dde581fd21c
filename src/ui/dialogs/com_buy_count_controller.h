#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Asks how often to buy something whose price rises with each purchase. The dialog itself spends nothing.
class ComBuyCountController : public UIComponent {
  public:
    using IntDelegate = SystemDelegate::IntDelegate;

    Ref<Label> titleLab, buyNumLab, buyBtnLab, cancelBtnLab;
    OptionalRef<Sprite> costIcon;
    OptionalRef<Label> mItemNum;
    Ref<SceneObject> reduceBtn, addBtn, cancelBtn, buyBtn;
    FIELDS(UIComponent, titleLab, buyNumLab, buyBtnLab, cancelBtnLab, costIcon, mItemNum, reduceBtn, addBtn,
           cancelBtn, buyBtn)

    // The prices of the first, second, … purchase; the last one holds for all later ones.
    static ComBuyCountController* Create(int costType, std::vector<int> prices, int total,
                                         IntDelegate callback, int boughtCount);

    // The tip for a player who asks for more than the limit.
    std::string limitTip;

    std::int64_t GetCost() const;

  protected:
    void Init();
    virtual void InitFixed();
    virtual void RefreshCount();
    virtual void OnSure();

    void SetCount(int count);
    // Closes the dialog and calls back with the count, once.
    void Choose();

    IntDelegate mCallback_;
    int totalNum_ = 0;
    int curNum_ = 1;

  private:
    void OnAdd();

    int costType_ = 0;
    std::vector<int> costList_;
    int boughtCount_ = 0;
};

}  // namespace lordward
