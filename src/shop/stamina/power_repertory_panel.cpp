/*
 * Shows how full the stamina store is and lets the player choose an amount to take out. The four
 * choice buttons go through Choose, which keeps the number and writes its label, and OnTake sends
 * that number to the server. Contents and level are read from the manager at each use, so a change
 * there counts at the next tap.
 */
#include "shop/stamina/power_repertory_panel.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "charging_station_level_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "shop/stamina/player_power_rep_manager.h"
#include "shop/stamina/power_repertory_level_up_ctrl.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(PowerRepertoryPanel);

namespace {
PlayerPowerRepManager& Store() { return PlayerPowerRepManager::Instance(); }
}  // namespace

void PowerRepertoryPanel::Create() {
    if (UIManager::GetInstance().IsHaveUIComponentByName(PATH)) return;
    UIComponent::Create<PowerRepertoryPanel>(PATH);
}

void PowerRepertoryPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&PowerRepertoryPanel::End>(this));
    BindClick(levelUpBtn, &PowerRepertoryLevelUpCtrl::Create);
    BindClick(recBtn, Bind<&PowerRepertoryPanel::OnTake>(this));
    BindClick(minBtn, Bind(this, [this] { Choose(0); }));
    BindClick(maxBtn, Bind(this, [this] { Choose(Store().CurPowerMemory); }));
    BindClick(reduceBtn, Bind(this, [this] { Choose(std::max(curChooseNum_ - 1, 0)); }));
    // Stops at the contents: with 5 in the store, 4 becomes 5 and 5 stays 5. If the store has
    // shrunk to 3 since, the tap brings the number down to 3.
    BindClick(addBtn, Bind(this, [this] { Choose(std::min(curChooseNum_ + 1, Store().CurPowerMemory)); }));
    ShowData();
    // ShowData doesn't write the label of the chosen number, so it gets its first text here.
    Choose(0);
}

void PowerRepertoryPanel::ShowData() {
    const int capacity = Store().Capacity();
    powerReLevel->SetText(LanguageTool::GetText("level_format", Store().CurPowerPerLevel));
    powerDesc->SetText(LanguageTool::GetText("power_repertory_desc_new", Store().Rate() * 10));
    memoryNum->SetText(FormatText("{0}/{1}", Store().CurPowerMemory, capacity));
    // The divisor is at least 1, because the capacity is 0 when the table has no row for the
    // level.
    memoryBar->SetValue(static_cast<float>(Store().CurPowerMemory) /
                        static_cast<float>(std::max(capacity, 1)));

    const auto* next = Store().NextLevel();
    levelUpBtn->SetActive(next);
    levelUpFullObj->SetActive(!next);
    levelUpCostItem->Parent()->SetActive(next && next->costinfo_size() > 0);
    if (!next || next->costinfo_size() == 0) return;
    const auto& cost = next->CostInfo()[0];
    ResourceCtrl::BindResourceController(levelUpCostItem.Get(), cost.Type(), cost.Num());
}

void PowerRepertoryPanel::Choose(int num) {
    curChooseNum_ = num;
    recNumVal->SetText(FormatText("{0}/{1}", num, Store().Capacity()));
}

// The chosen number stays after the player has taken stamina out, and may then be more than the store has.
void PowerRepertoryPanel::OnTake() {
    const int num = std::min(curChooseNum_, Store().CurPowerMemory);
    // With 0 chosen, or an empty store, nothing is sent.
    if (num > 0) Ask(NetProtocol::ON_PLAYER_POWER_REC, {{"num", num}});
}

}  // namespace lordward
