/*
 * Shows the prizes of the dice, throws them and sells further throws. OnRoll asks the server,
 * OnRolled keeps the answer in reward_ and starts the animation, and EndAnim shows the reward
 * after it. While reward_ is set, a throw is under way: OnRoll does nothing and ShowData holds
 * back prizes and purse. Buying goes from OnAddRoll through a dialog to BuyRoll, which checks
 * everything again, since time passes while the dialog is open. The numbers are read from the
 * activity's state whenever they are needed.
 */
#include "shop/roll/lucky_roll_panel.h"

#include <algorithm>
#include <utility>

#include "activities/activity_manager.h"
#include "activities/event_ids.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "items/cells/knapsack_item_ctr.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "ui/audio/audio_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/rewards/reward_tip.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(LuckyRollRewardListItem);
REGISTER_COMPONENT(LuckyRollPanel);

namespace {

const FestivalActReceiveState& Festival() {
    return ActivityManager::Instance().GetFestivalAct(OperateEvenType::LuckyRollActivity);
}

// Each purchase of a throw has a price of its own, and `finishCount` purchases are left. Outside the list of
// prices the last one holds.
int GetRollCost() {
    const std::vector<int>& prices = Festival().costList;
    if (prices.empty()) return 0;
    // With the prices 10, 20, 30 and 3 purchases left, done is 0 and the price 10; with 1 left it
    // is 30. With none left done is 3, outside the list, and the last price holds.
    const int count = static_cast<int>(prices.size()), done = count - Festival().finishCount;
    return prices[done >= 0 && done < count ? done : count - 1];
}

bool IsInTime() {
    const bool isInTime = ActivityManager::Instance().IsFestivityInTime(OperateEvenType::LuckyRollActivity);
    // The check itself tells the player why nothing happens, so callers just return.
    if (!isInTime) WeakTipCtrl::CreateTip("turntable_505_not_in_time");
    return isInTime;
}

}  // namespace

void LuckyRollRewardListItem::Init(const FestivalTargets& target) {
    constexpr int best = 5;
    // Gear 0 is the best result and gets quality 5, gear 1 gets 4, gear 2 gets 3.
    quality->SetQuality(target.Gear == 0 ? best : best - target.Gear);
    itemTitle->SetTextKey(FormatText("act_508_reward_title_{0}", target.Gear));
    ShowRewards(*rewardGrid, target.rewardItem, 0.8f);
    // Has to come after ShowRewards, as the cells must stand for this target's rewards.
    const auto cells = rewardGrid->Owner()->GetAllBelow<KnapsackItemCtr>(true);
    for (std::size_t i = 0; i < cells.size(); ++i) {
        // receiveInfo counts the rewards from 1, the cells from 0: {1, 3} marks the cells 0 and 2.
        // The status is set for unmarked cells too, so that none keeps an earlier mark.
        cells[i]->SetMaskStatus(std::ranges::count(target.receiveInfo, static_cast<int>(i) + 1) > 0);
        cells[i]->SetQualityEffect(target.Gear == 0);
    }
}

void LuckyRollPanel::OnCreate() {
    UIComponent::OnCreate();
    SetTitle(LanguageTool::GetText("act_tab_508"));
    BindClick(rollBtn, Bind<&LuckyRollPanel::OnRoll>(this));
    BindClick(addBtn, Bind<&LuckyRollPanel::OnAddRoll>(this));
}

// If the player doesn't wait for the dice, he sees his reward at once.
void LuckyRollPanel::End() {
    UIComponent::End();
    EndAnim();
}

// Until the dice lie still, prizes and purse keep the reward secret.
void LuckyRollPanel::ShowData() {
    const FestivalActReceiveState& festival = Festival();
    timeLab->SetText(FormatText("{0} {1}", LanguageTool::GetText("act_time"),
                                TimeUtility::GetFromToString(festival.BeginTime, festival.EndTime)));
    // Throws that were kept from earlier weeks may make the number larger than the limit.
    const int rolls = festival.CurrentValue, most = static_cast<int>(festival.costList.size());
    // With a limit of 3, two throws show as "2/3" and five as "5" alone.
    rollTimesLab->SetText(FormatText(rolls > most ? "{0}{1}" : "{0}{1}/{2}",
                                     LanguageTool::GetText("act_508_roll_times"), rolls, most));
    // Time and number of throws are set above this line, so they stay current even while the dice
    // turn.
    if (!reward_.IsNull()) return;
    addCost->SetActive(festival.finishCount > 0);
    ResourceCtrl::ShowOwnedAndNeeded(addCost.Get(), KnapsackType::Diamond, GetRollCost());
    FillCells(grid, preItem, festival.targets,
              [](LuckyRollRewardListItem& item, const FestivalTargets& target) { item.Init(target); });
}

void LuckyRollPanel::OnRoll() {
    if (!reward_.IsNull() || !IsInTime()) return;
    // Throws in hand are used first. Without any, the button offers a purchase, and only when no
    // purchase is left either is the player turned away.
    if (Festival().CurrentValue < 1) {
        if (Festival().finishCount > 0) return OnAddRoll();
        return (void)WeakTipCtrl::CreateTip("lucky_roll_has_no_times");
    }
    AskWithMask(NetProtocol::LUCKY_ROLL_OPEN, {}, Bind<&LuckyRollPanel::OnRolled>(this));
}

void LuckyRollPanel::OnRolled(const JsonValue& reply) {
    reward_ = GameUtil::GetServerJsonToData(reply, NetCall::LUCKY_ROLL_OPEN_INFO);
    // Without a reward in the reply no animation starts, and reward_ stays null, so the player can
    // throw again.
    if (reward_.IsNull()) return;
    // The angle is seven full turns (7 * 360 = 2520), so the dice end as they began: the result is
    // told by the tips in EndAnim, not by the dice. Those come after 3.6 + 0.4 = 4 seconds.
    constexpr float duration = 3.6f, pause = 0.4f, turns = -2520;
    dice->SetLocalEuler({0, 0, 0});
    TweenRotation::Begin(dice, duration, {0, 0, turns}).SetCurve(Curve::Parse("out"));
    AudioManager::Instance().PlaySound("lucky_roll_effect");
    CallLater(Bind<&LuckyRollPanel::EndAnim>(this), duration + pause);
}

void LuckyRollPanel::EndAnim() {
    // Emptied before ShowData, which would otherwise still hold back the prizes. It also makes a
    // second call harmless: if End() has shown the reward, the delayed call finds null and
    // returns.
    const JsonValue reward = std::exchange(reward_, nullptr);
    if (reward.IsNull()) return;
    ShowData();
    RewardTip::Create(reward.Get("rewardInfo"));
    WeakTipCtrl::CreateTip(FormatText("act_508_reward_title_{0}", reward.Get("gear").GetInt()));
}

void LuckyRollPanel::OnAddRoll() {
    if (!IsInTime()) return;
    if (Festival().finishCount < 1) return (void)WeakTipCtrl::CreateTip("lucky_roll_count_not_enough");
    // Read once, so that the dialog shows the same price that BuyRoll later compares.
    const int price = GetRollCost();
    CostConfirmDlg::Create(
        KnapsackType::Diamond, price, Bind(this, [this, price] { BuyRoll(price); }), nullptr, "",
        LanguageTool::GetText("act_508_add_roll_times_dialog", Festival().finishCount), "");
}

// The player pays only the price that he has agreed to.
void LuckyRollPanel::BuyRoll(int price) {
    // The festival may have ended while the dialog was open.
    if (!IsInTime()) return;
    // If the dialog offered 20 and the price is 30 by now, nothing is bought, and the player has
    // to open the dialog again.
    if (price != GetRollCost()) return (void)WeakTipCtrl::CreateTip("offer_changed");
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) return;
    Ask(NetProtocol::BUY_LUCKY_ROLL_TIMES);
}

}  // namespace lordward
