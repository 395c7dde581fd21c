/*
 * Runs the store of a trader who leaves again. A good's OnBuy asks the player, and its Buy checks
 * the offer and the purse before ordering. The store's Tick picks one of three cases: a VIP waits
 * for new goods, others see the time until the trader leaves, and once he is gone onLeft is
 * raised.
 */
#include "shop/store/no_body_stroe_ctr.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "shop/shop_manager.h"
#include "shop/store_types.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(NoBodyGoodItemCtr);
REGISTER_COMPONENT(NoBodyStroeCtr);

void NoBodyGoodItemCtr::OnCreate() {
    StoreGoodItemCtr::OnCreate();
    BindClick(Owner(), Bind<&NoBodyGoodItemCtr::OnBuy>(this));
}

// The trader's discounts count in tens.
void NoBodyGoodItemCtr::ShowPrice() {
    StoreGoodItemCtr::ShowPrice();
    const StoreOffer& offer = Offer();
    // A cost of 80 at discount 8 gives 80 / 8 * 10 = 100 as the former price.
    if (offer.discount > 0) agoCost->SetText(GameUtil::GetPrice(offer.cost.num / offer.discount * 10));
}

void NoBodyGoodItemCtr::OnBuy() {
    const StoreOffer& offer = Offer();
    if (offer.IsSoldOut()) return;
    std::string goods = GameUtil::GetItemNameById(offer.reward.type);
    if (offer.reward.num > 1) goods += FormatText(" × {0}", offer.reward.num);
    // The dialog holds a copy of the offer, so Buy can compare what the player agreed to with what
    // the store has then.
    CostConfirmDlg::Create(offer.cost.type, int(offer.cost.num), Bind(this, [this, offer] { Buy(offer); }),
                           nullptr, LanguageTool::GetText("buy_tip"),
                           LanguageTool::GetText("buy_good_tip", goods), "");
}

void NoBodyGoodItemCtr::Buy(const StoreOffer& offer) const {
    constexpr int justOne = 0;
    const ShopManager& shop = ShopManager::Instance();
    // The trader may have got new goods while the dialog was open.
    if (shop.FindOffer(offer.storeType, offer.goodId) != offer) {
        return (void)WeakTipCtrl::CreateTip("offer_changed");
    }
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(offer.cost.type, offer.cost.num, true)) return;
    shop.BuyShopItem(
        offer.storeType, offer.goodId, justOne, [bought = OnBought()](const JsonValue&) { bought(); },
        nullptr);
}

// Both pairs of labels are written each time, so no old text stays when the VIP level changes
// while the store is shown.
void NoBodyStroeCtr::ShowTip(bool) {
    tipLab->SetText(HasVip() ? "" : LanguageTool::GetText("auto_close_store"));
    tipLab1->SetText(HasVip() ? LanguageTool::GetText("refresh_auto_store") : "");
    timeLab->SetText("");
    timeLab1->SetText("");
}

// The player's VIP level may have grown meanwhile.
void NoBodyStroeCtr::Tick() {
    ShowTip(true);
    const ShopManager& shop = ShopManager::Instance();
    if (HasVip()) return AwaitNewGoods(*timeLab1);
    if (shop.IsTraderThere()) return CountDownTo(shop.GetCloseTime(StoreType::NobodyStreetStore), *timeLab);
    // The timer stops before the signal, so a listener that shows the store again keeps its new
    // timer.
    CancelAllCalls();
    onLeft();
}

}  // namespace lordward
