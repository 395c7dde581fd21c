#include "publishing/stand_in_payment.h"

#include "foundation/json_utility.h"
#include "foundation/loom.h"
#include "net/platform_meta_data.h"
#include "publishing/game_platform.h"
#include "publishing/hooks.h"
#include "publishing/open_receipts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StandInPayment);

StandInPayment* StandInPayment::Create(const std::string& payment) {
    auto* dialog = UIComponent::Create<StandInPayment>(PATH);
    dialog->payment_ = JsonUtility::ToObject(payment);
    const JsonValue& order = dialog->payment_;
    const GamePlatform& platform = GamePlatform::GetInstance();
    const std::string storePrice = platform.GetLocalizedPrice(order.Get("itemId").GetString());
    dialog->itemLab->SetText(order.Get("itemName").GetString());
    dialog->priceLab->SetText(storePrice.empty() ? platform.GetDefaultPrice(order.Get("price").GetFloat())
                                                 : storePrice);
    return dialog;
}

void StandInPayment::OnCreate() {
    UIComponent::OnCreate();
    BindClick(payBtn, Bind<&StandInPayment::OnPay>(this));
    BindClick(silentBtn, Bind<&StandInPayment::OnSilent>(this));
    BindClick(refuseBtn, Bind<&StandInPayment::OnRefuse>(this));
}

JsonValue StandInPayment::Receipt() const {
    const std::string orderNo = payment_.Get("orderNo").GetString();
    JsonValue receipt;
    receipt.Add("orderNo", orderNo)
        .Add("orderToken", "stand-in")
        .Add("packageName", "lordward")
        .Add("productId", payment_.Get("itemId"))
        .Add("storeOrderNo", "S-" + orderNo);
    return receipt;
}

void StandInPayment::OnPay() {
    if (IsClosed()) return;
    End();
    Loom::QueueOnMainThread([text = JsonUtility::ToString(Receipt())] {
        publishingHooks.onKitPaid(text);
        if (PlatformMetaData::Instance().IsThirdSDK()) publishingHooks.onKitThirdPaid();
    });
}

void StandInPayment::OnSilent() {
    if (IsClosed()) return;
    End();
    OpenReceipts::Keep(Receipt());
}

void StandInPayment::OnRefuse() {
    if (IsClosed()) return;
    End();
    WeakTipCtrl::CreateTip("stand_in_refused");
}

}  // namespace lordward
