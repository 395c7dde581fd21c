/*
 * Declares a cell that holds what a later tap needs: the pack and the callback. SetData fills
 * both, and OnBuy reads them.
 */
#pragma once

#include <optional>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "shop/recharge/shop_item_config.h"

namespace lordward {

// A pack of diamonds.
class ShopDiamondItemCtrl : public Component {
  public:
    Ref<Label> titleLab, countLab, priceLab;
    Ref<Sprite> icon;
    Ref<SceneObject> buyBtn, firstObj;
    FIELDS(Component, titleLab, countLab, priceLab, icon, buyBtn, firstObj)

    void SetData(const ShopItemConfig& pack, SystemDelegate::VoidDelegate onOrdered);

    void OnCreate() override;

  private:
    void OnBuy();

    // Empty until SetData. It holds a copy, so a new list of goods can't invalidate it.
    std::optional<ShopItemConfig> pack_;
    SystemDelegate::VoidDelegate onOrdered_;
};

}  // namespace lordward
