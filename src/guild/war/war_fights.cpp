/*
 * Counts the player's remaining fights in the guild war and sells further ones for diamonds. Both
 * the balance and the price are worked out from SocietyManager's counters and the global config on
 * each call, so nothing is stored here.
 */
#include "guild/war/war_fights.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "guild/guild_panel.h"
#include "guild/society_manager.h"
#include "items/knapsack_manager.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

// After the last price of the list, the price no longer rises.
int Price() {
    const std::vector<int>& prices = GlobalConfig::Instance().societyBattleBuyCost;
    // A negative count would turn into a huge index when converted to size_t. With prices 10, 20,
    // 30, no purchase yet gives 10 and five purchases give 30.
    const int bought = std::max(SocietyManager::Instance().war.societyBattleBuyCount, 0);
    return prices.empty() ? 0 : prices[std::min(std::size_t(bought), prices.size() - 1)];
}

}  // namespace

int WarFights::Left() {
    const SocietyManager& guild = SocietyManager::Instance();
    // For example, 3 free fights plus 2 bought minus 4 fought leaves 1.
    return GlobalConfig::Instance().societyBattleFreeCount + guild.war.societyBattleBuyCount -
           guild.war.societyBattleCount;
}

void WarFights::OfferMore(std::string_view soldOutKey) {
    const int left = GlobalConfig::Instance().societyBattleBuyCountLimit -
                     SocietyManager::Instance().war.societyBattleBuyCount;
    if (left < 1) return (void)WeakTipCtrl::CreateTip(soldOutKey);
    const int price = Price();
    CloseWithDuty(CostConfirmDlg::Create(
        KnapsackType::Diamond, price, 0, LanguageTool::GetText("one_challenge_time"), left,
        [price] {
            // The purchase count, and with it the price, may change while the dialog is open; the
            // player then pays nothing and gets a tip.
            if (price != Price()) return (void)WeakTipCtrl::CreateTip("offer_changed");
            if (!KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Diamond, price, true)) return;
            SocietyManager::Instance().AddBattleCount(nullptr);
        },
        nullptr, LanguageTool::GetText("buy_count")));
}

}  // namespace lordward
