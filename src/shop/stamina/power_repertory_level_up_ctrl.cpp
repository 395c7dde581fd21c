/*
 * Compares the store's current level with the next one and asks the server to raise it. Both
 * ShowData and OnLevelUp read the next level from the manager afresh, and a null row there means
 * that the store is at its highest level. The window changes no value of the store itself; it just
 * sends the request.
 */
#include "shop/stamina/power_repertory_level_up_ctrl.h"

#include "base_entity.pb.h"
#include "charging_station_level_entity.pb.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "shop/stamina/player_power_rep_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PowerRepertoryLevelUpCtrl);

namespace {

constexpr const char* highest = "MAX";

PlayerPowerRepManager& Store() { return PlayerPowerRepManager::Instance(); }

// Rates count in tenths, so 3 becomes 30%.
std::string Percent(int rate) { return std::to_string(rate * 10) + "%"; }

}  // namespace

void PowerRepertoryLevelUpCtrl::Create() {
    if (UIManager::GetInstance().IsHaveUIComponentByName(PATH)) return;
    UIComponent::Create<PowerRepertoryLevelUpCtrl>(PATH);
}

void PowerRepertoryLevelUpCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&PowerRepertoryLevelUpCtrl::End>(this));
    BindClick(levelUpBtn, Bind<&PowerRepertoryLevelUpCtrl::OnLevelUp>(this));
    // At the highest level this button takes the other's place; its tap ends in the tip that there
    // is nothing more to raise.
    BindClick(levelUpFullBtn, Bind<&PowerRepertoryLevelUpCtrl::OnLevelUp>(this));
}

void PowerRepertoryLevelUpCtrl::ShowData() {
    const auto* next = Store().NextLevel();
    const int capacity = Store().Capacity(), rate = Store().Rate();
    const auto level = [](int number) { return LanguageTool::GetText("level_format", number); };
    pLevel->Show(LanguageTool::GetText("hero_level_tip"), level(Store().CurPowerPerLevel),
                 next ? level(next->Level()) : highest, next ? "+1" : "");
    // The gain is left out when the capacity doesn't grow. That is so from level 0 to 1, since
    // level 0 already counts with the capacity of level 1.
    pMemory->Show(
        LanguageTool::GetText("power_repertory_memory_limt_title"), std::to_string(capacity),
        next ? std::to_string(next->MaxPower()) : highest,
        next && next->MaxPower() > capacity ? "+" + std::to_string(next->MaxPower() - capacity) : "");
    pMemoryRate->Show(LanguageTool::GetText("power_repertory_memory_rate_title"), Percent(rate),
                      next ? Percent(next->TransformRate()) : highest,
                      next ? "+" + Percent(next->TransformRate() - rate) : "");

    levelUpBtn->SetActive(next);
    levelUpFullBtn->SetActive(!next);
    levelUpCostItem->Parent()->SetActive(next && next->costinfo_size() > 0);
    // A level without a price has no first entry to show.
    if (!next || next->costinfo_size() == 0) return;
    const auto& cost = next->CostInfo()[0];
    ResourceCtrl::BindResourceController(levelUpCostItem.Get(), cost.Type(), cost.Num());
}

void PowerRepertoryLevelUpCtrl::OnLevelUp() {
    const auto* next = Store().NextLevel();
    if (!next) return (void)WeakTipCtrl::CreateTip("power_repertory_has_max");
    // Comes before the question, so a player who can't pay gets no dialog to confirm.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(next->CostInfo(), true)) return;
    const auto raise = [] { Ask(NetProtocol::ON_PLAYER_POWER_REP_LEVEL_UP); };
    // A free level needs no question, and CostInfo()[0] below needs an entry.
    if (next->costinfo_size() == 0) return raise();
    const auto& cost = next->CostInfo()[0];
    CostConfirmDlg::Create(cost.Type(), cost.Num(), Bind(this, raise), nullptr,
                           LanguageTool::GetText("buy_confirm"), "",
                           LanguageTool::GetText("power_repertory_level_up_ask"));
}

}  // namespace lordward
