/*
 * Lets the player buy coins for diamonds while purchases are left, and leads him to the diamond
 * page of the shop once they are used up. ShowData and OnConfirm both ask PlayerInfo whether a
 * purchase is left, so the button's text and its effect follow the same test. Price, amount and
 * remaining count come from PlayerInfo, which also sends the request.
 */
#include "shop/buy_coin_dlg_ctrl.h"

#include "items/knapsack_type.h"
#include "player/player_info.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(BuyCoinDlgCtrl);
OPENS(BuyCoin, BuyCoinDlgCtrl);

BuyCoinDlgCtrl* BuyCoinDlgCtrl::Create() { return UIComponent::Create<BuyCoinDlgCtrl>("BuyCoinDlg"); }

void BuyCoinDlgCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(confirmBtn, Bind<&BuyCoinDlgCtrl::OnConfirm>(this));
    BindClick(closeBtn, Bind<&BuyCoinDlgCtrl::End>(this));
    BindClick(maskObj, Bind<&BuyCoinDlgCtrl::End>(this));
}

void BuyCoinDlgCtrl::ShowData() {
    const PlayerInfo& player = PlayerInfo::Instance();
    const bool isLeft = player.IsHaveBuyCoinCount();
    purchaseObj->SetActive(isLeft);
    nothingLeftObj->SetActive(!isLeft);
    confirm->SetTextKey(isLeft ? "dialog_button_enter" : "recharge");
    // Without a purchase left, the price, reward and count keep their former texts.
    if (!isLeft) return;
    ResourceCtrl::BindResourceController(*costNumLab, *costIcon, KnapsackType::Diamond,
                                         player.GetBuyCoinCostDiamond());
    rewardNumLab->SetText(std::to_string(player.GetBuyCoinGetCoinNum()));
    restCountVal->SetText(std::to_string(player.GetBuyCoinResidueCount()));
}

void BuyCoinDlgCtrl::OnConfirm() {
    // A tap that arrives after the dialog has closed must not buy again.
    if (IsClosed()) return;
    PlayerInfo& player = PlayerInfo::Instance();
    if (!player.IsHaveBuyCoinCount()) {
        End();
        GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond);
        return;
    }
    // End is handed over as a callback, so the dialog isn't closed here.
    player.SendBuyCoinMsg(Bind<&BuyCoinDlgCtrl::End>(this), nullptr);
}

}  // namespace lordward
