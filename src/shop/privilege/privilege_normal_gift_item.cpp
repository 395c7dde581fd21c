/*
 * Shows one gift as a cell of a list and opens its details on a tap. Init draws the fixed parts
 * and starts the countdown; ShowState draws what depends on time and purchases. The cell keeps
 * only the ids, so ShowState and OnBuy work with the gift as the manager holds it at that moment.
 */
#include "shop/privilege/privilege_normal_gift_item.h"

#include <charconv>

#include "config/language_tool.h"
#include "net/game_manager.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/privilege/privilege_normal_detail_ctrl.h"
#include "ui/display/item_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PrivilegeNormalGiftItem);

namespace {

// 60023 remains if the text doesn't start with a number: "1205" gives 1205, "box" gives 60023.
int ItemOf(const std::string& icon) {
    int item = 60023;
    std::from_chars(icon.data(), icon.data() + icon.size(), item);
    return item;
}

}  // namespace

void PrivilegeNormalGiftItem::OnCreate() {
    BindClick(buyBtn, Bind<&PrivilegeNormalGiftItem::OnBuy>(this));
    BindClick(Owner(), Bind<&PrivilegeNormalGiftItem::OnBuy>(this));
}

void PrivilegeNormalGiftItem::Init(const PrivilegeGiftInfo& gift, SystemDelegate::VoidDelegate onOrdered) {
    tabId_ = gift.tabId;
    giftId_ = gift.giftId;
    onOrdered_ = std::move(onOrdered);
    titleLab->SetText(gift.giftName);
    icon->SetSprite(GameUtil::GetItemIconOfId(ItemOf(gift.icon)));
    ShowRewards(*rewardGrid, gift.rewardInfo, 0.66f);
    // The countdown gets ShowState so that the cell can change with the time; the call below draws
    // the first state.
    timeLab->Begin(gift.endTime, Bind<&PrivilegeNormalGiftItem::ShowState>(this));
    ShowState();
}

void PrivilegeNormalGiftItem::ShowState() {
    const PrivilegeGiftInfo* gift = PrivilegeGiftMgr::Instance().GetGiftInfoById(tabId_, giftId_);
    if (!gift) return;
    const bool isForSale = gift->IsForSale(GameManager::Instance().GetCurrentTime());
    quality->SetQuality(isForSale ? gift->giftQuality : 0);
    buyCountLab->SetText(LanguageTool::GetText(gift->IsDaily() ? "limit_day_buy_format" : "limit_buy_format",
                                               gift->boughtCount, gift->buyCount));
    buyBtn->Show(*gift);
    // Must follow Show, which switches the button on for a gift that has a price.
    if (!isForSale) buyBtn->Owner()->SetActive(false);
    sellOutObj->SetActive(!isForSale);
}

void PrivilegeNormalGiftItem::OnBuy() {
    const PrivilegeGiftInfo* gift = PrivilegeGiftMgr::Instance().GetGiftInfoById(tabId_, giftId_);
    if (!gift) return;
    // Only the time is checked here. A sold-out gift still opens its details, and BuyPrivilegeGift
    // refuses the purchase there.
    if (!gift->IsRunning(GameManager::Instance().GetCurrentTime())) {
        return (void)WeakTipCtrl::CreateTip("not_in_activity_time");
    }
    PrivilegeNormalDetailCtrl::Create(*gift, onOrdered_);
}

}  // namespace lordward
