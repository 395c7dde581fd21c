#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct ShopItemConfig;

// Asks the player how he wants to pay, in editions whose kit needs that.
class HandPayCenterPanel : public UIComponent {
  public:
    enum PayType { None, WeChat, Alipay };

    Ref<Label> amountLab, priceLab;
    Ref<SceneObject> aliBtn, wxBtn, closeBtn, maskObj;
    FIELDS(UIComponent, amountLab, priceLab, aliBtn, wxBtn, closeBtn, maskObj)

    // `payBack` is called once.
    static HandPayCenterPanel* OnCreate(const ShopItemConfig& good, SystemDelegate::IntDelegate payBack);

    void OnCreate() override;

  private:
    void PayEnd(int payType);

    SystemDelegate::IntDelegate payTypeCallBack_;
};

}  // namespace lordward
