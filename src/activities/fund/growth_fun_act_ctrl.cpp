/*
 * Runs the page of the growth fund. Open creates it under the given parent, hands the steps to
 * their own controller and requests the shop's goods if the fund isn't among them yet. ShowData
 * draws the price and the buy button from what the managers hold at that moment, so it can be
 * called again whenever goods or ownership change.
 */
#include "activities/fund/growth_fun_act_ctrl.h"

#include "activities/activity_manager.h"
#include "activities/center/all_player_gift_ctrl.h"
#include "activities/event_ids.h"
#include "foundation/qz_msg_dispatcher.h"
#include "shop/recharge/go_pay.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/controls/red_point.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(GrowthFunActCtrl);

namespace {

using Event = LongTimeActivityEventId;
SHOWS_ACTIVITY(GrowthFund, Event::GrowthFun, &GrowthFunActCtrl::Open);

// Null while the shop has no such item, so callers have to check. It is looked up on each use and
// not kept, as the goods may arrive later than the page.
const ShopItemConfig* Fund() { return RechargeManager::Instance().GetGoodOfType(ShopItemConfig::GrowthFund); }

}  // namespace

void GrowthFunActCtrl::Open(SceneObject* parent, const ActivityPage& page) {
    auto* fund = ResourceManager::Instance().Create(PATH, parent)->Get<GrowthFunActCtrl>();
    fund->close_ = page.close;
    fund->steps->Init(page.eventId);
    if (!Fund()) RechargeManager::Instance().SendRecharge(Bind<&GrowthFunActCtrl::ShowData>(fund));
}

void GrowthFunActCtrl::OnCreate() {
    BindClick(buyBtn, Bind<&GrowthFunActCtrl::OnClickBuy>(this));
    BindClick(totalBtn, Bind<&GrowthFunActCtrl::OnTotal>(this));
    // Whether the player owns the fund comes with the lasting activities.
    QZMsgDispatcher::RegisterMsg(SceneEvent::BOUGHT_ITEM,
                                 Bind(this, [] { ActivityManager::Instance().LoadLongTime(); }));
}

void GrowthFunActCtrl::ShowData() {
    const ActivityManager& activities = ActivityManager::Instance();
    const ShopItemConfig* fund = Fund();
    // Hidden also while the fund is unknown, since there would be no price to show.
    buyItem->SetActive(fund && !activities.GetLongTimeReceiveState(Event::GrowthFun).Bought);
    if (fund) priceLab->SetText(fund->PriceText());
    GameUtil::SetRedPoint(totalBtn.Get(), activities.HasReward(Event::AllPlayerGift));
}

void GrowthFunActCtrl::OnClickBuy() {
    // A tap does nothing until the fund is known.
    if (const ShopItemConfig* fund = Fund()) GoPay(*fund, close_);
}

void GrowthFunActCtrl::OnTotal() { UIComponent::Create<AllPlayerGiftCtrl>(AllPlayerGiftCtrl::PATH); }

}  // namespace lordward
