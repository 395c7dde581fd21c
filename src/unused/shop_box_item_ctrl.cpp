/*
 * Shows one row of the goods table and starts its purchase. SetData keeps the row and fills the
 * widgets from it; it has to run before the first tap, because both tap handlers read row_, which
 * starts out null. A tap on buyBtn goes through the limit and the price to BuyTipCtrl, which is
 * handed RefreshLimitNum as its callback.
 */
#include "unused/shop_box_item_ctrl.h"

#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "items/tips/item_tip_ctrl.h"
#include "shop/store/buy_tip_ctrl.h"
#include "store_good_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ShopBoxItemCtrl);

void ShopBoxItemCtrl::OnCreate() {
    BindClick(buyBtn, Bind<&ShopBoxItemCtrl::OnBuy>(this));
    BindClick(Owner(), Bind<&ShopBoxItemCtrl::OnDetails>(this));
}

void ShopBoxItemCtrl::SetData(const StoreGoodEntity& row) {
    // Only the address is kept, so the row must outlive this control or be replaced by another
    // SetData.
    row_ = &row;
    const int item = row.RewardType();
    icon->SetSprite(row.Icon().empty() ? GameUtil::GetItemIconOfId(item) : row.Icon());
    nameLab->SetText(row.Name().empty() ? GameUtil::GetItemNameById(item)
                                        : LanguageTool::GetText(row.Name()));
    ResourceCtrl::BindResourceController(cost.Get(), row.CostType(), row.CostNum());
    RefreshLimitNum();
}

void ShopBoxItemCtrl::RefreshLimitNum() {
    // An offer that carries no count of what is left shows 0.
    limitLab->SetText(LanguageTool::GetText("shop_item_limit", StoreOffer::Of(*row_).left.value_or(0),
                                            row_->LimitBuyCount()));
}

void ShopBoxItemCtrl::OnBuy() {
    const StoreOffer offer = StoreOffer::Of(*row_);
    // The limit is asked before the price, so a sold-out good reports only that.
    if (offer.IsSoldOut()) return (void)WeakTipCtrl::CreateTip("today_buy_full_limit");
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(offer.cost.type, offer.cost.num, true)) return;
    BuyTipCtrl::Create(offer, Bind<&ShopBoxItemCtrl::RefreshLimitNum>(this));
}

void ShopBoxItemCtrl::OnDetails() {
    const int type = KnapsackManager::Instance().GetItemBagType(row_->RewardType());
    if (type != static_cast<int>(BagType::Equip)) ItemTipCtrl::Create(row_->RewardType());
}

}  // namespace lordward
