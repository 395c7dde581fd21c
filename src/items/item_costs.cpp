// Whether the player can pay, and what he is told when he can't.
#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/net_protocol.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

int PurchasesLeft() {
    return PlayerManager::Instance().GetBuyPpCount() - PlayerInfo::Instance().dailyBuyPpCount;
}

void OfferDiamonds() {
    ConfirmDlg::CreateInfo([] { GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond); },
                           LanguageTool::GetText("diamond_not_engough"), "go_pay");
}

}  // namespace

bool KnapsackManager::IsCostEnough(const CostList& costs, bool isOpenPowerPanel) {
    for (const auto& cost : costs) {
        if (IsItemEnough(cost.Type(), cost.Num())) continue;
        if (isOpenPowerPanel && cost.Type() == KnapsackType::Power) OfferPower();
        return false;
    }
    return true;
}

bool KnapsackManager::IsItemEnoughWithTip(int id, std::int64_t num, bool useTip) {
    if (IsItemEnough(id, num)) return true;
    if (!useTip) return false;
    if (id == KnapsackType::Power) {
        OfferPower();
    } else if (id == KnapsackType::Diamond) {
        OfferDiamonds();
    } else {
        WeakTipCtrl::Create(LanguageTool::GetText("item_not_enough", LanguageTool::GetText(GetName(id))));
    }
    return false;
}

bool KnapsackManager::IsItemEnoughWithTip(const CostList& costs, bool useTip) {
    return std::ranges::all_of(
        costs, [&](const auto& cost) { return IsItemEnoughWithTip(cost.Type(), cost.Num(), useTip); });
}

void KnapsackManager::OfferPower() {
    const std::vector<int>& prices = GlobalConfig::Instance().buyPpCost;
    const CostList& rewards = GlobalConfig::Instance().buyPpReward;
    // Without a price there is nothing to buy.
    if (prices.empty() || rewards.empty()) return (void)WeakTipCtrl::CreateTip("not_open_for_now");
    const auto bought = static_cast<std::size_t>(PlayerInfo::Instance().dailyBuyPpCount);
    CostConfirmDlg::Create(KnapsackType::Diamond, prices[std::min(bought, prices.size() - 1)],
                           KnapsackType::Power, std::to_string(rewards[0].Num()), PurchasesLeft(),
                           Bind<&KnapsackManager::BuyPp>(this), nullptr, LanguageTool::GetText("buy_pp"));
}

void KnapsackManager::BuyPp() {
    if (PurchasesLeft() < 1) return (void)WeakTipCtrl::CreateTip("today_buy_pp_count_no_enough");
    Ask(NetProtocol::ON_KNAPSACK_BUY_PP, {{"buyCount", 1}});
}

}  // namespace lordward
