/*
 * Shows the gifts of the hall in two windows built on one base: a strip of tabs, and a grid with a
 * row for each gift of the chosen tab. A derived window supplies its tabs through Pages(), each
 * with a name, a function that builds its gifts and one that tells whether its dot is red. A
 * change of tab ends in ShowData, which asks for the pages anew, sets the dots and fills the grid.
 * Taking a gift sends the request that the gift carries.
 */
#include "home/hall/hall_gift_window.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "publishing/hall/qq_game_blue_gift_mgr.h"
#include "publishing/hall/qq_game_mgr.h"
#include "ui/display/game_util.h"
#include "ui/lists/cells.h"
#include "ui/models/view_manager.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

REGISTER_COMPONENT(QQGamePrivilegeCtrl);
REGISTER_COMPONENT(QQGameBlueGiftCtrl);

namespace {

const QQGameBlueGiftMgr& Gifts() { return QQGameBlueGiftMgr::Instance(); }
void OpenBlueVip() { QQGameMgr::Instance().OpenBlueVip(); }

}  // namespace

// The strip gets the names in the order of Pages(), so the number of a tab is also the index of
// its page.
void HallGiftWindow::OnCreate() {
    UIRootComponent::OnCreate();
    std::vector<TabStrip::Tab> strip;
    for (const Page& page : Pages()) strip.push_back({page.name});
    tabs->Init(strip, Bind<&HallGiftWindow::OnTab>(this));
}

void HallGiftWindow::OnTab(int) { ShowData(); }

// Pages() has to give the same pages in the same order at each call, since the chosen tab indexes
// the new list without a check.
void HallGiftWindow::ShowData() {
    const std::vector<Page> pages = Pages();
    for (std::size_t i = 0; i < pages.size(); ++i) tabs->SetRed(int(i), pages[i].isRed());
    FillCells(grid, preItem, pages[tabs->Chosen()].gifts(),
              [this](StepRow& row, const HallGift& gift) { ShowGift(row, gift); });
}

// Taken wins over the other states, so a gift already taken stays so even if the membership has
// ended. A gift for level 10 seen by a level 12 player who isn't a member is reached but not for
// the player: it shows as waiting, with a way to join.
void HallGiftWindow::ShowGift(StepRow& row, const HallGift& gift) {
    const bool isReady = gift.isForPlayer && gift.isReached;
    // Copies the request and its fields, because the list of gifts is a temporary of ShowData and
    // is gone by the time of a click.
    const auto take = [request = gift.request, fields = gift.fields] { Ask(request, fields); };
    row.Show(gift.title,
             gift.isTaken ? StepRow::Taken
             : isReady    ? StepRow::Ready
                          : StepRow::Waiting,
             0, 0, gift.rewards, Bind(this, take));
    if (!gift.isForPlayer) row.SetWay(LanguageTool::GetText("hall_join"), &OpenBlueVip);
}

void QQGamePrivilegeCtrl::OnCreate() {
    HallGiftWindow::OnCreate();
    SetTitle(LanguageTool::GetText("main_menu_hall_privilege"));
}

std::vector<HallGiftWindow::Page> QQGamePrivilegeCtrl::Pages() const {
    return {
        {"hall_tab_novice", &HallGifts::Novice, [] { return Gifts().IsQQGamePrivilegeNewPlayerGiftRed(); }},
        {"hall_tab_day", &HallGifts::Day, [] { return Gifts().IsQQGamePrivilegeDayGiftRed(); }},
        {"hall_tab_level", &HallGifts::Growup, [] { return Gifts().IsQQGamePrivilegeGrowthGiftRed(); }}};
}

// The order has to match the enum Tab, which OnTab and the buttons of the overview count by. The
// first page has no gifts, so its grid stays empty.
std::vector<HallGiftWindow::Page> QQGameBlueGiftCtrl::Pages() const {
    return {{"hall_tab_overview", [] { return std::vector<HallGift>(); }, [] { return false; }},
            {"hall_tab_novice", &HallGifts::BlueNovice, [] { return Gifts().IsNewPlayerGiftRed(); }},
            {"hall_tab_growth", &HallGifts::BlueGrowup, [] { return Gifts().IsGrowthGiftRed(); }},
            {"hall_tab_day", &HallGifts::BlueDay, [] { return Gifts().IsDayGiftRed(); }},
            {"hall_tab_hero", &HallGifts::BlueHero, [] { return Gifts().IsBlueHeroRed(); }}};
}

void QQGameBlueGiftCtrl::OnCreate() {
    HallGiftWindow::OnCreate();
    SetTitle(LanguageTool::GetText("main_menu_hall_gift"));
    const std::pair<SceneObject*, Tab> ways[] = {
        {noviceObj.Get(), Novice}, {growupObj.Get(), Growup}, {dayObj.Get(), Day}, {heroObj.Get(), Hero}};
    for (const auto& [object, tab] : ways) {
        BindClick(object, Bind(this, [this, tab = int{tab}] { tabs->Choose(tab); }));
    }
    BindClick(payObj, [] { GotoFucManager::Instance().GotoMainShop(ShopPageType::Diamond); });
    BindClick(websiteObj, [] { QQGameMgr::Instance().OpenWebsite(); });
}

// Switches the parts that belong to single tabs, then lets the base fill the grid.
void QQGameBlueGiftCtrl::OnTab(int number) {
    overview->SetActive(number == Overview);
    heroParent->SetActive(number == Hero);
    if (number == Hero) ShowHero();
    HallGiftWindow::OnTab(number);
}

// The model under the stand also marks the work as done: on a second visit the stand has a child
// and nothing is built again. An unknown hero leaves the labels and the stand as they are.
void QQGameBlueGiftCtrl::ShowHero() {
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(GlobalConfig::Instance().blueVipHeros);
    SceneObject* stand = heroParent->Child("stand");
    if (!row || !stand->Children().empty()) return;
    qualitySpr->SetText(GameUtil::GetHeroQualityTxt(row->Quality()));
    heroLab->SetText(LanguageTool::GetText(row->Name()));
    ViewManager::Instance().CreateUIModel(row->ModelId(), stand, 1, "UI", "HeroView");
}

}  // namespace lordward
