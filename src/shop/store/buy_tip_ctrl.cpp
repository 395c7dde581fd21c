/*
 * Shows an item with a count chooser and a price that follows the count. Both Create methods go
 * through Open; the one with a store's offer leads to a purchase, the other hands the chosen
 * number to its caller. OnBuy tells them apart by storeType, where 0 means that there is no store
 * to buy from.
 */
#include "shop/store/buy_tip_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "shop/shop_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(BuyTipCtrl);

namespace {
constexpr int mostAtOnce = 99;
}  // namespace

BuyTipCtrl* BuyTipCtrl::Create(const StoreOffer& offer, VoidDelegate onBought) {
    BuyTipCtrl* dialog = Open(offer);
    dialog->onBought_ = std::move(onBought);
    return dialog;
}

BuyTipCtrl* BuyTipCtrl::Create(int itemId, const Reward& cost, IntDelegate onChosen) {
    BuyTipCtrl* dialog = Open({.goodId = itemId, .reward = {itemId, 1}, .cost = cost});
    dialog->onChosen_ = std::move(onChosen);
    return dialog;
}

BuyTipCtrl* BuyTipCtrl::Open(const StoreOffer& offer) {
    auto* dialog = UIComponent::Create<BuyTipCtrl>("BuyTipPanel");
    dialog->offer_ = offer;
    dialog->item->Init(offer.reward.type, offer.reward.num, 1);
    dialog->nameLab->SetText(GameUtil::GetItemNameHasColor(offer.reward.type));
    dialog->descLab->SetText(GameUtil::GetItemDesById(offer.reward.type));
    dialog->leftLab->SetText(
        offer.left ? FormatText("{0} {1}", LanguageTool::GetText("limit_buy_count"), *offer.left) : "");
    // An offer without a limit allows up to 99. The chooser comes after offer_ is set, because its
    // callback ShowCost reads the price from there.
    dialog->count->Init(1, offer.left.value_or(mostAtOnce), Bind<&BuyTipCtrl::ShowCost>(dialog));
    return dialog;
}

void BuyTipCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(buyBtn, Bind<&BuyTipCtrl::OnBuy>(this));
    BindClick(cancelBtn, Bind<&BuyTipCtrl::End>(this));
    BindClick(maskObj, Bind<&BuyTipCtrl::End>(this));
}

void BuyTipCtrl::ShowCost() {
    ResourceCtrl::BindResourceController(*costLab, *costIcon, offer_.cost.type,
                                         static_cast<int>(offer_.cost.num) * count->Count());
}

void BuyTipCtrl::OnBuy() {
    // Ignores a tap that comes after the dialog has closed, which could otherwise call the caller
    // twice.
    if (IsClosed()) return;
    if (offer_.IsSoldOut()) return (void)WeakTipCtrl::CreateTip("today_buy_full_limit");
    KnapsackManager& bag = KnapsackManager::Instance();
    if (!bag.IsItemEnoughWithTip(offer_.cost.type, offer_.cost.num * count->Count(), true)) return;
    if (offer_.storeType == 0) {
        // The count is taken before End closes the dialog and the caller goes on.
        const int chosen = count->Count();
        End();
        return onChosen_(chosen);
    }
    // While the dialog was open, the player may have left his guild, or the store may have got new goods.
    if (const std::string obstacle = offer_.Obstacle(); !obstacle.empty()) {
        WeakTipCtrl::Create(obstacle);
        return End();
    }
    const ShopManager& shop = ShopManager::Instance();
    // Compares the store's present offer with the copy that the dialog was opened with.
    if (shop.FindOffer(offer_.storeType, offer_.goodId) != offer_) {
        WeakTipCtrl::CreateTip("offer_changed");
        End();
        // The caller is told here too, though nothing was bought.
        return onBought_();
    }
    // The dialog stays open until OnBought is called.
    shop.BuyShopItem(offer_.storeType, offer_.goodId, count->Count(), Bind<&BuyTipCtrl::OnBought>(this),
                     nullptr);
}

void BuyTipCtrl::OnBought() {
    onBought_();
    End();
}

}  // namespace lordward
