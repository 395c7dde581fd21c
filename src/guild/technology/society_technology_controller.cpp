/*
 * Lists the guild's technologies by page, starts researches and opens the panel that speeds one
 * up. Choosing a tab runs ShowData, which fills an item for each technology of that page. An item
 * then looks after itself: UpdateData shows either the running research, with a tick every second,
 * or what ShowStudy finds possible. Level and time are worked out from the row at each step, so
 * the items keep no copies that could grow old.
 */
#include "guild/technology/society_technology_controller.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "guild/technology/research.h"
#include "guild/technology/society_technology_acceler_log_ctr.h"
#include "guild/technology/society_technology_accelerate_panel.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "technology_entity.pb.h"
#include "technology_level_entity.pb.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TechnologyItem);
REGISTER_COMPONENT(SocietyTechnologyController);

OPENS(SocietyTechnology, SocietyTechnologyController);

namespace {
SocietyManager& Guild() { return SocietyManager::Instance(); }
}  // namespace

void TechnologyItem::OnCreate() {
    BindClick(studyBtn, Bind<&TechnologyItem::onStudy>(this));
    // Reads config_ at the tap, not when bound, so a cell that has been given another row opens
    // the right technology.
    BindClick(accelerateBtn, Bind(this, [this] { SocietyTechnologyAcceleratePanel::Create(*config_); }));
}

void TechnologyItem::SetInfo(const TechnologyEntity& row) {
    config_ = &row;
    UpdateData();
}

void TechnologyItem::UpdateData() {
    // The cell may have been ticking for an earlier state or another row; that tick must end
    // before a new one is started.
    CancelAllCalls();
    const Research research(*config_);
    const bool isRunning = research.TimeLeft() > 0;
    nameLab->SetTextKey(config_->Name());
    levelLab->SetText(LanguageTool::GetText("level_format", research.level));
    icon->SetSprite(config_->Icon());
    currentLab->SetText(research.CurrentText());
    nextLab->SetText(research.NextText());
    // Note and study button are cleared first, because ShowStudy sets only what applies and
    // returns early. Otherwise a refilled cell could keep the note of its former technology.
    noteLab->SetText("");
    timeObj->SetActive(isRunning);
    accelerateBtn->SetActive(isRunning);
    studyBtn->SetActive(false);
    if (!isRunning) return ShowStudy();
    DownTime();
    CallLater(Bind<&TechnologyItem::DownTime>(this), 1, 1);
}

void TechnologyItem::ShowStudy() {
    const Research research(*config_);
    // No next level means that the technology is complete, so there is neither a cost nor a guild
    // level to check.
    if (!research.next) {
        noteLab->SetText(LanguageTool::GetText("society_technology_level_full"));
        return noteLab->SetColor(Rgb(0x86ea74));
    }
    const int needed = research.next->UnlockLevel();
    if (Guild().GetSocietyLevel() < needed) {
        noteLab->SetText(LanguageTool::GetText("society_technology_level_not_enough", needed));
        return noteLab->SetColor(Rgb(0xff7a68));
    }
    // Shown even if the player lacks the items for it; onStudy checks them at the tap.
    studyBtn->SetActive(true);
    const auto& cost = research.next->CostInfo();
    // Hides the whole cost block, two levels above the label, when the research is free. Only the
    // first cost is displayed, though onStudy checks them all.
    costLab->Owner()->Parent()->SetActive(!cost.empty());
    if (cost.empty()) return;
    ResourceCtrl::BindResourceController(*costLab, *costIcon, cost[0].Type(), cost[0].Num());
}

void TechnologyItem::DownTime() {
    const Research research(*config_);
    // At 0 seconds UpdateData redraws the item with its new level and stops the tick.
    if (research.TimeLeft() < 1) return UpdateData();
    timeLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(research.TimeLeft()));
    bar->SetValue(research.Progress());
}

void TechnologyItem::onStudy() {
    // The conditions of ShowStudy are tested again, since the research or the guild's level may
    // have changed since the button was drawn.
    const Research research(*config_);
    if (!research.next) return (void)WeakTipCtrl::CreateTip("society_technology_level_full");
    const int needed = research.next->UnlockLevel();
    if (Guild().GetSocietyLevel() < needed) {
        return (void)WeakTipCtrl::Create(
            LanguageTool::GetText("society_technology_level_not_enough", needed));
    }
    // The first item that is lacking ends the loop and the request, so the player gets one tip at
    // most.
    for (const auto& cost : research.next->CostInfo()) {
        if (!KnapsackManager::Instance().IsItemEnoughWithTip(cost.Type(), cost.Num(), true)) return;
    }
    // Asks for the level after the current one: at level 4 it sends 5.
    Ask(NetProtocol::ON_SOCIETY_TECHONLOGY_STUDY,
        {{"techId", config_->TechId()}, {"level", research.level + 1}});
}

SocietyTechnologyController* SocietyTechnologyController::Create() {
    // Tested before the panel is built, so a refusal leaves nothing to close.
    if (!Guild().IsOpenAtLevel(GlobalConfig::Instance().societyTechnologyOpenLevel, true)) return nullptr;
    auto* panel = UIComponent::Create<SocietyTechnologyController>(PATH);
    std::vector<TabStrip::Tab> pages;
    for (int page = 1; page <= 5; ++page)
        pages.push_back({"society_technology_page_" + std::to_string(page)});
    panel->tabs->Init(pages, Bind<&SocietyTechnologyController::ShowData>(panel));
    return panel;
}

void SocietyTechnologyController::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(speedLogBtn, [] { SocietyTechnologyAccelerLogCtr::Create(); });
}

void SocietyTechnologyController::ShowData() {
    // Tabs count from 0 but pages from 1, so the first tab loads page 1, in line with the text
    // keys made in Create.
    FillCells(grid, cell, Guild().GetTechnologyEntityList(tabs->Chosen() + 1),
              [](TechnologyItem& item, const TechnologyEntity* row) { item.SetInfo(*row); });
    const int most = GlobalConfig::Instance().talentDefaultPoint;
    // Tells what is left of the limit: with a limit of 10 and 3 uses the label reads 7/10.
    disAccelerate->SetText(std::to_string(most - Guild().techSpeedUpTimes()) + "/" + std::to_string(most));
}

}  // namespace lordward
