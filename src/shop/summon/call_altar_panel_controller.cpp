/*
 * Lays out the altar's tabs and refreshes what stands on them. Create runs Init, which builds the
 * tabs that the player has unlocked and then calls ShowData; this refreshes the red dots, the
 * prices, the chosen page and the exchange buttons. SetTab serves both as the tab strip's callback
 * and as a part of each refresh, so it must be harmless to repeat.
 */
#include "shop/summon/call_altar_panel_controller.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/event_ids.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "powers/atlases/star_atlas_mgr.h"
#include "shop/summon/call_altar_manager.h"
#include "shop/summon/preview/call_altar_hero_preview_ctrl.h"
#include "ui/controls/red_point.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarPanelController);
OPENS(SummonAltar, CallAltarPanelController, values.empty() ? 0 : values[0]);

CallAltarPanelController* CallAltarPanelController::Create(int tab) {
    auto* panel = UIComponent::Create<CallAltarPanelController>(PATH);
    panel->Init(tab);
    return panel;
}

void CallAltarPanelController::OnCreate() {
    UIComponent::OnCreate();
    // A look at the altar counts as having seen the new scrolls: the dot on the way here no longer
    // lights up because of them.
    KnapsackManager::Instance().isNewReel = false;
    BindClick(heroPreviewBtn, Bind<&CallAltarPanelController::OnPreview>(this));
    BindClick(heroFragmentExchangeBtn, Bind<&CallAltarPanelController::OnExchange>(this));
    BindClick(heroFragmentExchangeGrayBtn, Bind<&CallAltarPanelController::OnGrayExchange>(this));
}

void CallAltarPanelController::Init(int tab) {
    const GotoFucManager& ways = GotoFucManager::Instance();
    std::vector<TabStrip::Tab> tabs{{"call_altar_tab_0"}};
    if (ways.IsLevelFull(WndType::EquipCall, false)) {
        tabs.push_back({"call_altar_tab_1"});
        // Artifacts are checked only once equipment is open, because a tab's position is also its
        // number for pages, texts and red dots. An artifact tab right after the heroes would get
        // position 1 and open the equipment page.
        if (ways.IsLevelFull(WndType::ArtifactCall, false)) tabs.push_back({"call_altar_tab_2"});
    }
    const int last = static_cast<int>(tabs.size()) - 1;
    tabBtns->Owner()->SetActive(last > 0);
    // A caller may ask for a tab that is still locked: tab 2 becomes 0 if only the heroes are
    // open.
    tabBtns->Init(tabs, Bind<&CallAltarPanelController::SetTab>(this), std::clamp(tab, 0, last));
    ShowData();
}

void CallAltarPanelController::SetTab(int tab) {
    for (std::size_t i = 0; i < pages.size(); ++i) pages[i]->SetActive(static_cast<int>(i) == tab);
    constexpr const char* texts[] = {"diamond_must_get", "diamond_make_must_get",
                                     "diamond_artifact_must_get"};
    const ActivityManager& activities = ActivityManager::Instance();
    // During the new hero festival, its title takes the place of the count on the hero tab.
    if (tab == 0 && activities.IsFestivityInTime(OperateEvenType::NewHeroActivity)) {
        return prayCallMustGetLab->SetText(activities.GetFestivalAct(OperateEvenType::NewHeroActivity).title);
    }
    // Gives the precious kind of the tab: 2, 4 and 6 for tabs 0, 1 and 2. The tab must stay within
    // these three, as it also picks the text.
    const int precious = 2 * tab + CallAltarType::DiamondCall;
    prayCallMustGetLab->SetText(
        LanguageTool::GetText(texts[tab], CallAltarManager::Instance().GetDiamondMustGetCount(precious)));
}

void CallAltarPanelController::ShowData() {
    // Goes by the buttons in the strip, as locked tabs have none.
    for (int tab = 0; tab < static_cast<int>(tabBtns->grid->Owner()->Children().size()); ++tab) {
        tabBtns->SetRed(tab, CallAltarManager::Instance().ShowRed(tab));
    }
    for (const auto& item : callAltarItemCtrls) item->SetBtnCost();
    // The counts until a certain rare result change with each draw, so the chosen tab's text is
    // set again.
    SetTab(tabBtns->Chosen());
    ShowExchange();
    GameUtil::SetRedPoint(heroPreviewBtn.Get(), StarAtlasMgr::Instance().ShowRed());
}

void CallAltarPanelController::ShowExchange() {
    const GlobalConfig& config = GlobalConfig::Instance();
    // Unless the switch is 1, both buttons are hidden. Otherwise one of them shows: the gray one,
    // which only gives a tip, until the player has both the level and a hero with the configured
    // stars.
    const bool isThere = config.heroShardExchangeSwitch == 1;
    const bool isOpen =
        IsOneHeroFullStar() && PlayerInfo::Instance().Level >= config.fragmentExchangeOpenLevel;
    heroFragmentExchangeBtn->SetActive(isThere && isOpen);
    heroFragmentExchangeGrayBtn->SetActive(isThere && !isOpen);
}

bool CallAltarPanelController::IsOneHeroFullStar() {
    return std::ranges::any_of(HeroManager::Instance().GetHeroInfo(), [](const auto& entry) {
        return entry.second.starLevel == GlobalConfig::Instance().fragmentNeedHeroStar;
    });
}

void CallAltarPanelController::OnPreview() { CallAltarHeroPreviewCtrl::Create(0); }

void CallAltarPanelController::OnExchange() {
    GotoFucManager::Instance().GotoFunctionOfId(WndType::HeroFragmentExchange);
}

void CallAltarPanelController::OnGrayExchange() {
    WeakTipCtrl::CreateTip("hero_fragment_exchange_open_format");
}

}  // namespace lordward
