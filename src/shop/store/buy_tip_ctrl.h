#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "shop/store_offer.h"
#include "ui/controls/count_chooser.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Asks how many of a good to buy, and buys them at the price on the button.
class BuyTipCtrl : public UIComponent {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;
    using IntDelegate = SystemDelegate::IntDelegate;

    Ref<ItemCell> item;
    Ref<Label> nameLab, descLab, leftLab, costLab;
    Ref<Sprite> costIcon;
    Ref<CountChooser> count;
    Ref<SceneObject> buyBtn, cancelBtn, maskObj;
    FIELDS(UIComponent, item, nameLab, descLab, leftLab, costLab, costIcon, count, buyBtn, cancelBtn, maskObj)

    static BuyTipCtrl* Create(const StoreOffer& offer, VoidDelegate onBought);
    // Only asks: `onChosen` gets the number.
    static BuyTipCtrl* Create(int itemId, const Reward& cost, IntDelegate onChosen);

    void OnCreate() override;

  private:
    static BuyTipCtrl* Open(const StoreOffer& offer);
    void ShowCost();
    void OnBuy();
    void OnBought();

    StoreOffer offer_;
    VoidDelegate onBought_;
    IntDelegate onChosen_;
};

}  // namespace lordward
