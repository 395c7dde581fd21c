/*
 * Receives credited payments and shows the player each order once. OnPaid answers every message,
 * drops the order numbers that it has heard before and puts the rest into unseen_. ShowAll empties
 * that list, reporting and showing its orders, but only while the goods are known and no scene is
 * loading. It is therefore tried at once, when the goods arrive, and whenever a new scene starts.
 */
#include "shop/recharge/paid_orders.h"

#include <utility>

#include "config/language_tool.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/login.h"
#include "net/net_cmd_manager.h"
#include "publishing/stat_manager.h"
#include "shop/recharge/recharge_manager.h"
#include "ui/hooks.h"
#include "ui/rewards/reward_tip.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<PaidOrders>;

namespace {

// Shows the rewards of a payment; none for a month card, which brings nothing at once. If a good that can be
// sold only once was paid twice, the order names other rewards.
RewardTip* ShowRewards(const ShopItemConfig& good, const JsonValue& order) {
    if (good.type == ShopItemConfig::MonthCard) return nullptr;
    if (good.type != ShopItemConfig::Diamonds) return RewardTip::Create(order.Get("rewardInfo"));
    // An order whose "fpd" is 1 brings the pack twice: 60 diamonds become 120.
    const int times = order.Get("fpd").GetInt() == 1 ? 2 : 1;
    return RewardTip::Create(std::vector{Reward{KnapsackType::Diamond, std::int64_t{good.money} * times}});
}

// Needed whenever ShowRewards returns no tip, as it does for the month card.
std::string ThanksFor(const ShopItemConfig& good) {
    switch (good.type) {
        case ShopItemConfig::MonthCard:
            return LanguageTool::GetText("buy_month_card_suc");
        case ShopItemConfig::LifeCard:
            return LanguageTool::GetText("life_card_suc");
        case ShopItemConfig::FreeVideo:
            return LanguageTool::GetText("free_video_suc");
        default:
            return LanguageTool::GetText("paid_good_suc", good.name);
    }
}

void Show(const JsonValue& order) {
    const ShopItemConfig* good = RechargeManager::Instance().GetGoodItem(order.Get("goodId").GetInt());
    if (!good) return;  // the good isn't sold any more
    // The kit may just have shown the same message.
    WeakTipCtrl::End(LanguageTool::GetText("dialog_pay_success"));
    // The VIP score is announced on one path only: the tip takes it along if there is one,
    // otherwise the hook shows it after the thanks.
    if (RewardTip* tip = ShowRewards(*good, order)) return tip->SetVipAddScore(good->vipScore);
    WeakTipCtrl::Create(ThanksFor(*good));
    uiHooks.showVipScore(good->vipScore);
}

// The edition's channel counts payments, too.
void Report(JsonValue order) {
    const ShopItemConfig* good = RechargeManager::Instance().GetGoodItem(order.Get("goodId").GetInt());
    if (!good) return;
    // `order` is this function's own copy, so these entries don't reach the order that Show reads
    // next.
    order.Add("itemId", good->iapId).Add("price", good->price).Add("itemName", good->name);
    StatManager::GetInstance().OnStat(StatType::PayConfirm, order);
}

}  // namespace

void PaidOrders::Init() {
    // Also removes the scene handler of an earlier Init, so that ShowAll isn't registered twice.
    Clear();
    constexpr int payment = 11;
    NetCmdManager::RegisterMessage(payment, Bind<&PaidOrders::OnPaid>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, Bind<&PaidOrders::ShowAll>(this));
}

void PaidOrders::Clear() {
    QZMsgDispatcher::RemoveMsg(SceneEvent::START_NEW_SCENE, Bind<&PaidOrders::ShowAll>(this));
    heard_.clear();
    unseen_.clear();
}

void PaidOrders::OnPaid(const JsonValue& message) {
    // Sent for repeated messages, too, and so before the test below: a repeat means that the
    // server still lacks the confirmation.
    Ask(NetProtocol::ON_GET_PLAYERINFOBYGPID);
    // insert tells whether the number is new. A repeated order ends here and isn't shown again.
    if (!heard_.insert(message.Get("orderNo").GetString()).second) return;
    unseen_.push_back(message);
    // The message names the good only by its id, so its name, type and price have to come from the
    // list of goods.
    if (RechargeManager::Instance().Goods().empty()) {
        RechargeManager::Instance().SendRecharge(Bind<&PaidOrders::ShowAll>(this));
    } else {
        ShowAll();
    }
}

void PaidOrders::ShowAll() {
    // Waiting keeps the orders in unseen_. Without the goods, Show would find no match and the
    // order would be gone unshown.
    if (RechargeManager::Instance().Goods().empty() || KXSceneManager::GetInstance().IsLoadingScene()) return;
    // The list is emptied before the first order is shown, so a call of ShowAll from within the
    // loop can't show the same orders again, and new ones join a fresh list.
    for (const JsonValue& order : std::exchange(unseen_, {})) {
        Report(order);
        Show(order);
    }
}

}  // namespace lordward
