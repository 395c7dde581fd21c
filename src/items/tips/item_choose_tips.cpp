/*
 * Lets the player pick one reward of a box and open a number of boxes for it. SetRelevant fills
 * the cells, Choose records the picked item id, and OnUse checks it and sends the request.
 */
#include "items/tips/item_choose_tips.h"

#include "box_exchange_entity.pb.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/player.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ItemChooseTips);

void ItemChooseTips::OnCreate() { BindClick(mUseBtn, Bind<&ItemChooseTips::OnUse>(this)); }

void ItemChooseTips::SetRelevant(const ItemEntity&) {
    // Another box, or fewer of the same, drops the choice. Going from 5 boxes to 3 clears it,
    // while going from 5 to 7 keeps it.
    const bool isOther = itemId != boxes_.first || itemNum < boxes_.second;
    if (isOther) selectId_ = 0;
    boxes_ = {itemId, itemNum};
    const auto& exchanges = KnapsackManager::Instance().GetBoxExchangeList(itemId);
    // Cells are added when a box needs more than exist, and are then reused. A box with fewer
    // rewards hides the surplus.
    while (rewards_.size() < exchanges.size()) {
        rewards_.push_back(&KnapsackItemCtr::Create(item_grid->Owner()));
        rewards_.back()->SetClickStatus(true, true);
        rewards_.back()->SetClickShowDes(false, false);
    }
    for (std::size_t i = 0; i < rewards_.size(); ++i) {
        rewards_[i]->Owner()->SetActive(i < exchanges.size());
        if (i >= exchanges.size()) continue;
        rewards_[i]->Init(exchanges[i]->RewardId(), exchanges[i]->RewardNum(), 0.8f,
                          Bind<&ItemChooseTips::Choose>(this));
        rewards_[i]->SetSelectState(exchanges[i]->RewardId() == selectId_);
    }
    // The grid is laid out after the cells are switched on or off, and the bounds follow from that
    // layout. The scroll position survives a refresh that keeps the choice.
    item_grid->Reposition();
    scrollView->InvalidateBounds();
    if (isOther) scrollView->ResetPosition();
}

// A tap on the chosen item shows its details.
void ItemChooseTips::Choose(KnapsackItemCtr* chosen) {
    if (selectId_ == chosen->ItemType()) return chosen->ShowDetailPanel();
    selectId_ = chosen->ItemType();
    for (KnapsackItemCtr* reward : rewards_) reward->SetSelectState(reward == chosen);
}

void ItemChooseTips::OnUse() {
    if (!CanUse()) return;
    // An id of 0 stands for no choice, so nothing is sent.
    if (selectId_ == 0) return (void)WeakTipCtrl::CreateTip("knapsack_choose_no_id");
    const int num = GetSellNum();
    if (itemNum < num) {
        return (void)WeakTipCtrl::Create(
            LanguageTool::GetText("item_not_enough", GameUtil::GetItemNameById(itemId)));
    }
    Ask(NetProtocol::ON_KNAPSACK_BOX, {{"type", itemId}, {"num", num}, {"rewardId", selectId_}});
}

}  // namespace lordward
