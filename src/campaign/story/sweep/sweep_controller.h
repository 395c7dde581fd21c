#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Asks how often to sweep or to strike, and shows the price. Each use has a template with its own words.
class SweepController : public UIComponent {
  public:
    static constexpr const char* PATH = "SweepPanel";

    Ref<Label> buyNumLab, mItemNum;
    Ref<Sprite> costIcon;
    Ref<SceneObject> reduceBtn, addBtn, maxBtn, cancelBtn, buyBtn, resGo;
    FIELDS(UIComponent, buyNumLab, mItemNum, costIcon, reduceBtn, addBtn, maxBtn, cancelBtn, buyBtn, resGo)

    // `callback` gets the chosen number, once.
    static SweepController* Create(int costType, int costNum, int totalNum,
                                   SystemDelegate::IntDelegate callback, const char* path = PATH);

    void OnCreate() override;
    void ShowData() override;

  private:
    void Init(int costType, int costNum, int totalNum);
    void SetCount(int count);
    void OnClickBuy();

    int costType_ = 0, costNum_ = 0;
    int totalNum_ = 0, curNum_ = 1;
    SystemDelegate::IntDelegate callback_;
};

}  // namespace lordward
