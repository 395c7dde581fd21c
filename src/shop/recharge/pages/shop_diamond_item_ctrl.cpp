/*
 * Fills a cell with a pack of diamonds and orders that pack at a tap. SetData has to run before
 * OnBuy, which uses the pack and the callback stored there.
 */
#include "shop/recharge/pages/shop_diamond_item_ctrl.h"

#include "config/language_tool.h"
#include "player/player_info.h"
#include "publishing/game_platform.h"
#include "shop/recharge/go_pay.h"

namespace lordward {

REGISTER_COMPONENT(ShopDiamondItemCtrl);

void ShopDiamondItemCtrl::OnCreate() { BindClick(buyBtn, Bind<&ShopDiamondItemCtrl::OnBuy>(this)); }

void ShopDiamondItemCtrl::SetData(const ShopItemConfig& pack, SystemDelegate::VoidDelegate onOrdered) {
    pack_ = pack;
    onOrdered_ = std::move(onOrdered);
    // The bonus needs a pack that offers it and a player who hasn't bought that pack yet. A pack
    // of 60 then announces 60 extra in its title, while the count stays at 60; otherwise the title
    // gives the VIP score.
    const bool isDoubled = pack.firstPayDouble > 0 && PlayerInfo::Instance().isFirstRecharge(pack.iapId);
    titleLab->SetText(isDoubled ? LanguageTool::GetText("first_pay_extral", pack.money)
                                : LanguageTool::GetText("diamond_vip_score", pack.vipScore));
    firstObj->SetActive(isDoubled);
    icon->SetSprite(GamePlatform::IsHalvekBT() ? pack.icon + "_bt" : pack.icon);
    countLab->SetText(std::to_string(pack.money));
    priceLab->SetText(pack.PriceText());
}

void ShopDiamondItemCtrl::OnBuy() { GoPay(*pack_, onOrdered_); }

}  // namespace lordward
