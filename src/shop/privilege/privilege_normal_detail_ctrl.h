#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "shop/privilege/gift_price.h"
#include "ui/controls/count_chooser.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct PrivilegeGiftInfo;

// The contents of a gift, and the choice of how many to buy.
class PrivilegeNormalDetailCtrl : public UIComponent {
  public:
    Ref<Label> titleLab, contentLab, buyValueLab;
    Ref<Grid> grid;
    Ref<CountChooser> count;
    Ref<GiftPrice> buyBtn;
    Ref<SceneObject> closeBtn, maskObj;
    FIELDS(UIComponent, titleLab, contentLab, buyValueLab, grid, count, buyBtn, closeBtn, maskObj)

    // `onOrdered` is called when the kit has taken an order over.
    static PrivilegeNormalDetailCtrl* Create(const PrivilegeGiftInfo& gift,
                                             SystemDelegate::VoidDelegate onOrdered);

    void OnCreate() override;

  private:
    const PrivilegeGiftInfo* Gift() const;
    void ShowData() override;
    void ShowPrice();
    void OnBuy();

    int tabId_ = 0;
    std::string giftId_;
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
