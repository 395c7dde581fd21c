/*
 * Shows the name and the price of a good and turns the player's tap into one answer. All four
 * click targets lead to PayEnd, which closes the panel and passes the method on; the close button
 * and the mask answer None.
 */
#include "shop/recharge/hand_pay_center_panel.h"

#include "shop/recharge/shop_item_config.h"

namespace lordward {

REGISTER_COMPONENT(HandPayCenterPanel);

HandPayCenterPanel* HandPayCenterPanel::OnCreate(const ShopItemConfig& good,
                                                 SystemDelegate::IntDelegate payBack) {
    auto* panel = UIComponent::Create<HandPayCenterPanel>("PayCenterPanel");
    panel->payTypeCallBack_ = std::move(payBack);
    panel->amountLab->SetText(good.name);
    panel->priceLab->SetText(good.PriceText());
    return panel;
}

void HandPayCenterPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(aliBtn, Bind(this, [this] { PayEnd(Alipay); }));
    BindClick(wxBtn, Bind(this, [this] { PayEnd(WeChat); }));
    BindClick(closeBtn, Bind(this, [this] { PayEnd(None); }));
    BindClick(maskObj, Bind(this, [this] { PayEnd(None); }));
}

void HandPayCenterPanel::PayEnd(int payType) {
    // Once the panel is closed, a further tap on any of the targets ends here, so one question
    // can't start two orders.
    if (IsClosed()) return;
    End();
    payTypeCallBack_(payType);
}

}  // namespace lordward
