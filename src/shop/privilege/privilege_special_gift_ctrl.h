/*
 * Declares the component that presents a tab's gift with its prices, its time and a sold-out
 * marker. Between calls it keeps the tab's id and the callback, while the gift itself is reached
 * through Gift(), which hands out a pointer to constant data.
 */
#pragma once

#include <vector>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "shop/privilege/gift_price.h"
#include "ui/controls/countdown.h"

namespace lordward {

struct PrivilegeGiftInfo;

// The one gift of a tab, presented by a hero.
class PrivilegeSpecialGiftCtrl : public Component {
  public:
    Ref<Label> titleLab, buyTimeLab, originalPriceLab, discountLab, descLab, sellOutLab;
    Ref<SceneObject> discountObj, oldPriceObj, timeObj, sellOutObj;
    Ref<Countdown> timeValueLab;
    Ref<Sprite> hero;
    Ref<Grid> grid;
    Ref<GiftPrice> buyBtn;
    FIELDS(Component, titleLab, buyTimeLab, originalPriceLab, discountLab, descLab, sellOutLab, discountObj,
           oldPriceObj, timeObj, sellOutObj, timeValueLab, hero, grid, buyBtn)

    // `onOrdered` closes the window.
    void Init(int tabId, SystemDelegate::VoidDelegate onOrdered);

    void OnCreate() override;

  private:
    const PrivilegeGiftInfo* Gift() const;
    void ShowPrices(const PrivilegeGiftInfo& gift);
    void ShowState();
    void OnChanged(const std::vector<Boxed>& params);
    void OnBuy();

    // The gift is identified by its tab, and no pointer to it is a member, so none is left behind
    // here when the gift data is replaced.
    int tabId_ = 0;
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
