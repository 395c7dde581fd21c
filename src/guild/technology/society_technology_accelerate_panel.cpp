/*
 * Shows the research of one technology with the items that can shorten it, and asks the server to
 * use one. ShowData fills the labels and a cell for each way to speed up, then starts a tick every
 * second. The tick refreshes only time and bar, and goes back to ShowData once the time is up.
 * Each cell picks its button from the time left and the number of items owned.
 */
#include "guild/technology/society_technology_accelerate_panel.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "guild/society_manager.h"
#include "guild/technology/research.h"
#include "item_entity.pb.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "technology_entity.pb.h"
#include "technology_speed_up_entity.pb.h"
#include "ui/display/item_icons.h"
#include "ui/display/item_texts.h"
#include "ui/items/reward_grid.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(AccelerateItem);
REGISTER_COMPONENT(SocietyTechnologyAcceleratePanel);

void AccelerateItem::OnCreate() {
    BindClick(useBtn, Bind<&AccelerateItem::onButton>(this));
    BindClick(buyBtn, Bind<&AccelerateItem::onBuy>(this));
}

void AccelerateItem::SetInfo(const TechnologySpeedUpEntity& way, const TechnologyEntity& technology) {
    way_ = &way;
    technology_ = &technology;
    // Only the first cost decides which item the cell shows and counts; a way without costs gets
    // type 0.
    const int type = way.costinfo_size() > 0 ? way.CostInfo()[0].Type() : 0;
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(type);
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(type);
    // An item can be bought if its table row exists and names at least one path to get it.
    const bool canBuy = row && !row->GetPath().empty();
    const bool isRunning = Research(technology).TimeLeft() > 0;
    item->Init(type, 1, 1);
    item->SetNumLab("");
    GameUtil::SetItemNameById(nameLab.Get(), type);
    descLab->SetText(GameUtil::GetItemDesById(type));
    ownedLab->SetText(std::to_string(owned));
    // Seconds become whole minutes, rounded down: 3600 reads as 60m, 90 as 1m.
    timeLab->SetText("−" + std::to_string(way.Time() / 60) + "m");
    ShowRewards(*rewardGrid, RewardsOf(way.rewardinfo()), 0.6f);
    // The three conditions exclude one another. While a research runs, 2 owned items show the use
    // button, and 0 owned show the buy button if there is a path, else the grey one. Without a
    // running research it is the grey one, whatever is owned.
    useBtn->SetActive(isRunning && owned > 0);
    buyBtn->SetActive(isRunning && owned == 0 && canBuy);
    greyUseBtn->SetActive(!isRunning || (owned == 0 && !canBuy));
}

void AccelerateItem::onButton() {
    const std::int64_t least = GlobalConfig::Instance().techSpeedUpMinTime;
    // The time is read anew, since the button's state dates from the last SetInfo and the research
    // has gone on since. The limit is in seconds but told in minutes: 300 reads as 5.
    if (Research(*technology_).TimeLeft() < least) {
        return (void)WeakTipCtrl::Create(
            LanguageTool::GetText("society_technology_accelerate_min_time", least / 60));
    }
    // Checks the whole cost list, where SetInfo looked at the first entry only.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(way_->CostInfo(), true)) return;
    Ask(NetProtocol::ON_SOCIETY_TECHONLOGY_ACCELERATE,
        {{"techId", technology_->TechId()}, {"type", way_->Type()}});
}

void AccelerateItem::onBuy() { GetPathTips::CreateWanting(item->ItemType(), 1); }

void SocietyTechnologyAcceleratePanel::Create(const TechnologyEntity& technology) {
    auto* panel = UIComponent::Create<SocietyTechnologyAcceleratePanel>(PATH);
    // Set only after UIComponent::Create has returned, so OnCreate must not read technology_.
    panel->technology_ = &technology;
}

void SocietyTechnologyAcceleratePanel::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
}

void SocietyTechnologyAcceleratePanel::ShowData() {
    const Research research(*technology_);
    const bool isRunning = research.TimeLeft() > 0;
    nameLab->SetTextKey(technology_->Name());
    levelLab->SetText(LanguageTool::GetText("level_format", research.level));
    icon->SetSprite(technology_->Icon());
    currentLab->SetText(research.CurrentText());
    nextLab->SetText(research.NextText());
    timeLab->Owner()->SetActive(isRunning);
    overLab->Owner()->SetActive(!isRunning);
    bar->SetValue(isRunning ? research.Progress() : 1);
    FillCells(grid, cell, SocietyManager::Instance().GetTechnologySpeedUpEntity(),
              [this](AccelerateItem& item, const TechnologySpeedUpEntity* way) {
                  item.SetInfo(*way, *technology_);
              });
    // ShowData can run many times for one panel. Without this each run would add another tick, and
    // the tick would go on after the research is over.
    CancelAllCalls();
    if (!isRunning) return;
    // Fills time and bar at once, as the first tick comes a second later.
    DownTime();
    CallLater(Bind<&SocietyTechnologyAcceleratePanel::DownTime>(this), 1, 1);
}

void SocietyTechnologyAcceleratePanel::DownTime() {
    const Research research(*technology_);
    // In whole seconds, less than 1 here is the same as not running in ShowData, so that call
    // stops the tick and doesn't come back here.
    if (research.TimeLeft() < 1) return ShowData();
    timeLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(research.TimeLeft()));
    bar->SetValue(research.Progress());
}

}  // namespace lordward
