/*
 * Shows the single gift of a special tab, with its hero, rewards, prices and remaining time, and
 * buys it directly without a details dialog. Init draws everything for a tab, and ShowState
 * redraws the parts that depend on time and purchases. After a change to this gift the view asks
 * the server for the whole list again.
 */
#include "shop/privilege/privilege_special_gift_ctrl.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "net/game_manager.h"
#include "shop/privilege/buy_privilege_gift.h"
#include "shop/privilege/privilege_gift_mgr.h"
#include "shop/recharge/shop_item_config.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(PrivilegeSpecialGiftCtrl);

void PrivilegeSpecialGiftCtrl::OnCreate() {
    BindClick(buyBtn, Bind<&PrivilegeSpecialGiftCtrl::OnBuy>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::UPDATE_PRIVILEGE_SINGLE_INFO,
                                 Bind<&PrivilegeSpecialGiftCtrl::OnChanged>(this));
}

// A player who has bought this gift may be offered another one.
void PrivilegeSpecialGiftCtrl::OnChanged(const std::vector<Boxed>& params) {
    const PrivilegeGiftInfo* gift = Gift();
    // The message is sent for a change to any held gift, so the id has to be compared. A hidden
    // view doesn't ask for a reload.
    const bool isThis = gift && gift->giftId == At(params, 0).As<std::string>();
    if (isThis && IsActive()) PrivilegeGiftMgr::Instance().LoadPrivilegeGiftInfo();
}

// The first gift of the tab's list counts. It is fetched anew for each use, because a reload
// replaces the list; null means that the tab has no gifts.
const PrivilegeGiftInfo* PrivilegeSpecialGiftCtrl::Gift() const {
    const auto& gifts = PrivilegeGiftMgr::Instance().GetGiftInfoList(tabId_);
    return gifts.empty() ? nullptr : &gifts[0];
}

void PrivilegeSpecialGiftCtrl::Init(int tabId, SystemDelegate::VoidDelegate onOrdered) {
    tabId_ = tabId;
    onOrdered_ = std::move(onOrdered);
    const PrivilegeGiftInfo* gift = Gift();
    if (!gift) return;
    titleLab->SetText(gift->giftName);
    descLab->SetText(gift->desc);
    hero->SetSprite(FormatText("privilege_{0}", gift->heroId));
    // If the rewards don't fit in one line, they stand in two, and are smaller.
    const bool isOneLine = std::cmp_less_equal(gift->rewardInfo.size(), grid->maxPerLine);
    // With a maxPerLine of 4, four rewards stay at full size in cells 100 high, while five get
    // cells 70 high and a scale of 0.68.
    grid->cellHeight = isOneLine ? 100 : 70;
    ShowRewards(*grid, gift->rewardInfo, isOneLine ? 1 : 0.68f);
    timeValueLab->Begin(gift->endTime, Bind<&PrivilegeSpecialGiftCtrl::ShowState>(this));
    ShowPrices(*gift);
    ShowState();
}

// A gift with a good in the store and a reduction gets its full price worked out from the good and
// the percentage; otherwise the server's originPrice is shown. A percentage of 80 gives the badge
// "-20%", while 0, 100 or more count as no reduction and hide it.
void PrivilegeSpecialGiftCtrl::ShowPrices(const PrivilegeGiftInfo& gift) {
    const ShopItemConfig* good = gift.IsForDiamonds() ? nullptr : GoodOf(gift);
    const int percent = gift.Percent();
    const bool isReduced = percent > 0 && percent < 100;
    const std::string full = good && isReduced ? good->FullPriceText(percent) : gift.originPrice;
    discountObj->SetActive(isReduced);
    discountLab->SetText(FormatText("-{0}%", 100 - percent));
    oldPriceObj->SetActive(!full.empty());
    originalPriceLab->SetText(full);
}

void PrivilegeSpecialGiftCtrl::ShowState() {
    const PrivilegeGiftInfo* gift = Gift();
    if (!gift) return;
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    const bool isForSale = gift->IsForSale(now);
    // An endless gift has an endTime of 0, so its countdown is hidden.
    timeObj->SetActive(gift->endTime > now);
    buyTimeLab->SetText(FormatText(
        "{0} {1}", LanguageTool::GetText(gift->IsDaily() ? "limit_day_buy_count" : "limit_buy_count"),
        gift->Left()));
    buyBtn->Show(*gift);
    // Show has just switched the button on again if the gift has a price, so hiding it comes
    // second.
    if (!isForSale) buyBtn->Owner()->SetActive(false);
    sellOutObj->SetActive(!isForSale);
    // If some are left, the gift can only be off sale because of its time; if none are left, the
    // limit has been used up.
    sellOutLab->SetTextKey(gift->Left() > 0 ? "activity_end" : "bought");
}

void PrivilegeSpecialGiftCtrl::OnBuy() {
    const PrivilegeGiftInfo* gift = Gift();
    // Each press is for one gift. onOrdered_ is passed as a copy, so it is still there for another
    // press.
    if (gift) BuyPrivilegeGift(*gift, 1, nullptr, onOrdered_);
}

}  // namespace lordward
