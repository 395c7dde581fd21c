// Whether the player can pay a price, and the messages when he can't.
#include <algorithm>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "items/hooks.h"
#include "items/knapsack_manager.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

void OfferDiamonds() {
    ConfirmDlg::CreateInfo([] { GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond); },
                           LanguageTool::GetText("diamond_not_engough"), "go_pay");
}

}  // namespace

// Stops at the first item that the player lacks, so stamina is offered only if nothing before it
// in the price is short. An empty price counts as paid.
bool KnapsackManager::IsCostEnough(const CostList& costs, bool isOpenPowerPanel) {
    for (const auto& cost : costs) {
        if (IsItemEnough(cost.Type(), cost.Num())) continue;
        if (isOpenPowerPanel && cost.Type() == KnapsackType::Power) itemHooks.sellStamina();
        return false;
    }
    return true;
}

// Stamina and diamonds can be offered to the player, so they get a window of their own; other
// items get a short message. With useTip off the answer is the same but nothing is shown.
bool KnapsackManager::IsItemEnoughWithTip(int id, std::int64_t num, bool useTip) {
    if (IsItemEnough(id, num)) return true;
    if (!useTip) return false;
    if (id == KnapsackType::Power) {
        itemHooks.offerStamina();
    } else if (id == KnapsackType::Diamond) {
        OfferDiamonds();
    } else {
        WeakTipCtrl::Create(LanguageTool::GetText("item_not_enough", LanguageTool::GetText(GetName(id))));
    }
    return false;
}

bool KnapsackManager::IsItemEnoughWithTip(const CostList& costs, bool useTip) {
    // all_of stops at the first failure, so a price that lacks several items brings up one message
    // and not one for each.
    return std::ranges::all_of(
        costs, [&](const auto& cost) { return IsItemEnoughWithTip(cost.Type(), cost.Num(), useTip); });
}

}  // namespace lordward
