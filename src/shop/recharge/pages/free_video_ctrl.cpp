/*
 * Shows that the privilege is owned, or offers it at its price. ShowData and OnBuy each fetch the
 * good again, so no pointer to it is kept between drawing and tapping.
 */
#include "shop/recharge/pages/free_video_ctrl.h"

#include "publishing/videos/gg_mgr.h"
#include "shop/recharge/go_pay.h"
#include "shop/recharge/recharge_manager.h"

namespace lordward {

REGISTER_COMPONENT(FreeVideoCtrl);

void FreeVideoCtrl::OnCreate() { BindClick(buyBtn, Bind<&FreeVideoCtrl::OnBuy>(this)); }

void FreeVideoCtrl::ShowData() {
    const bool isOwned = GGMgr::Instance().isOpenPrivilege;
    const ShopItemConfig* good = RechargeManager::Instance().GetGoodOfType(ShopItemConfig::FreeVideo);
    activedObj->SetActive(isOwned);
    // If the privilege isn't owned and the shop has no such good, both the button and the marker
    // are hidden.
    buyBtn->SetActive(!isOwned && good);
    buyBtnLab->SetText(good ? good->PriceText() : "");
}

void FreeVideoCtrl::OnBuy() {
    if (const auto* good = RechargeManager::Instance().GetGoodOfType(ShopItemConfig::FreeVideo)) {
        GoPay(*good, onOrdered_);
    }
}

}  // namespace lordward
