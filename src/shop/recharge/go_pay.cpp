/*
 * Leads a purchase for money to RechargeManager::PayOrder. Closed recharging ends it with a tip,
 * one platform type asks for the method of payment first, and the others order at once.
 */
#include "shop/recharge/go_pay.h"

#include "config/global_config.h"
#include "publishing/game_platform.h"
#include "shop/recharge/hand_pay_center_panel.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void GoPay(const ShopItemConfig& good, SystemDelegate::VoidDelegate ordered,
           SystemDelegate::VoidDelegate fail) {
    // Neither callback is called here, so a window that `ordered` would close stays open.
    if (GlobalConfig::Instance().openRecharge == 0)
        return (void)WeakTipCtrl::CreateTip("recharge_open_limit");
    if (GamePlatform::GetPlatformType() != PlatformType::Ravo) {
        return RechargeManager::Instance().PayOrder(good, std::move(ordered));
    }
    // The panel answers after this function has returned, so the good and both callbacks are
    // captured by value.
    HandPayCenterPanel::OnCreate(good, [=](int payType) {
        if (payType == HandPayCenterPanel::None) return fail();
        RechargeManager::Instance().PayOrder(good, ordered, payType);
    });
}

}  // namespace lordward
