/*
 * Sells stamina for diamonds: SellStamina offers a price, and Buy sends the order once the player
 * has agreed. Purchases left and price both follow from how many were bought today, and both are
 * checked again after the dialog, since they may have changed while it was open.
 */
#include "shop/stamina/stamina_purchase.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/player.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

int PurchasesLeft() {
    return PlayerManager::Instance().GetBuyPpCount() - PlayerInfo::Instance().dailyBuyPpCount;
}

// The list must not be empty, or size() - 1 would wrap round; SellStamina sees to that. With
// prices 10, 20 and 30 the first purchase costs 10, and the third and later ones cost 30.
int Price() {
    const std::vector<int>& prices = GlobalConfig::Instance().buyPpCost;
    const auto bought = static_cast<std::size_t>(PlayerInfo::Instance().dailyBuyPpCount);
    return prices[std::min(bought, prices.size() - 1)];
}

// The player pays only the price that he has agreed to.
void Buy(int price) {
    if (PurchasesLeft() < 1) return (void)WeakTipCtrl::CreateTip("today_buy_pp_count_no_enough");
    if (price != Price()) return (void)WeakTipCtrl::CreateTip("offer_changed");
    Ask(NetProtocol::ON_KNAPSACK_BUY_PP, {{"buyCount", 1}});
}

}  // namespace

void SellStamina() {
    const CostList& rewards = GlobalConfig::Instance().buyPpReward;
    // Without a price in the settings there is nothing to buy.
    if (GlobalConfig::Instance().buyPpCost.empty() || rewards.empty())
        return (void)WeakTipCtrl::CreateTip("not_open_for_now");
    if (PurchasesLeft() < 1) return (void)WeakTipCtrl::CreateTip("daily_have_not_buy_count");
    const int price = Price();
    CostConfirmDlg::Create(
        KnapsackType::Diamond, price, KnapsackType::Power, std::to_string(rewards[0].Num()), PurchasesLeft(),
        [price] { Buy(price); }, nullptr, LanguageTool::GetText("buy_pp"));
}

}  // namespace lordward
