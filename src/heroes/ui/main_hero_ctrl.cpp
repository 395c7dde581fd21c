/*
 * Shows the lord's title, attributes and talents, and leads to the windows for emblems, lord power
 * and talent details. ShowData redraws everything from PlayerManager, and the talent window gets
 * it as a callback so that the grid can follow a change. A reset of the talent points goes through
 * a confirmation first, and the request is sent from there.
 */
#include "heroes/ui/main_hero_ctrl.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "heroes/player_main_hero_info.h"
#include "heroes/ui/lord_power_ctrl.h"
#include "heroes/ui/main_hero_talent_tips_ctrl.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/heroes.h"
#include "player/player_manager.h"
#include "powers/emblems/emblem_compound_panel_ctrl.h"
#include "ui/controls/red_point.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MainHeroCtrl);
OPENS(Suzerain, MainHeroCtrl);

namespace {

// Spent and unspent points together. With 5 points to begin with, a lord of level 10 has 5 + 10 -
// 1 = 14.
int AllTalentPoints() {
    return GlobalConfig::Instance().talentDefaultPoint + PlayerManager::Instance().GetMainHeroLevel() - 1;
}

}  // namespace

MainHeroCtrl* MainHeroCtrl::Create() {
    auto* panel = UIComponent::Create<MainHeroCtrl>(PATH);
    return panel;
}

void MainHeroCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    BindClick(resetPointBtn, Bind<&MainHeroCtrl::OnResetTalentPoint>(this));
    // The emblem window gets ShowRed as its callback, as the red point on the button is what
    // depends on emblems here.
    BindClick(badgeBtn,
              Bind(this, [this] { EmblemCompoundPanelCtrl::Create(Bind<&MainHeroCtrl::ShowRed>(this)); }));
    BindClick(LPBtn, [] { UIComponent::Create<LordPowerCtrl>(LordPowerCtrl::PATH); });
    LPBtn->SetActive(GotoFucManager::Instance().IsLevelFull(WndType::LordPower, false));
}

void MainHeroCtrl::ShowData() {
    SetInfo();
    SetSkillInfo();
    ShowRed();
}

void MainHeroCtrl::ShowRed() { GameUtil::SetRedPoint(badgeBtn.Get(), PlayerManager::Instance().CanEmblem()); }

void MainHeroCtrl::SetInfo() {
    const PlayerManager& players = PlayerManager::Instance();
    const PlayerMainHeroInfo* lord = players.GetPlayerMainHeroInfo();
    if (!lord) return;
    mainIcon->SetSprite(players.GetMainHeroSexType() == Girl ? "lord_girl" : "lord_boy");
    mainTitle->SetText(players.GetMainHeroTitle());
    leftTalentPointLab->SetText(
        LanguageTool::GetText("left_talent_point_format", lord->talentPoint, AllTalentPoints()));
    // Attributes fill the slots in the order of the dictionary. Slots left over are hidden, and
    // attributes beyond the last slot aren't shown.
    auto attribute = lord->GetBattlePropDic().begin();
    for (const auto& item : propItems) {
        const bool isShown = attribute != lord->GetBattlePropDic().end();
        item->Owner()->SetActive(isShown);
        if (!isShown) continue;
        item->SetData(attribute->first, attribute->second, 0);
        ++attribute;
    }
}

// Puts each talent at the place that its table row names, and all of them in the middle.
void MainHeroCtrl::SetSkillInfo() {
    constexpr float cellWidth = 96, cellHeight = 146;
    const auto& grid = PlayerManager::Instance().GetPlayerTalenPosDict();
    if (grid.empty()) return;
    // Finds the outermost columns over all rows. Columns are sorted, so the first and last entry
    // of a row are enough, but each row must hold at least one talent.
    int first = grid.begin()->second.begin()->first, last = first;
    for (const auto& [row, columns] : grid) {
        first = std::min(first, columns.begin()->first);
        last = std::max(last, columns.rbegin()->first);
    }
    // With columns 1 to 4 the middle is 2.5, so column 1 stands at -1.5 * 96 = -144 and column 4
    // at 144. Row 1 stands at height 0 and row 2 at -146.
    const float middleColumn = static_cast<float>(first + last) / 2;
    for (const auto& [row, columns] : grid) {
        for (const auto& [column, id] : columns) {
            MainHeroSkillItem& item = ItemOf(id);
            item.Init(id, Bind<&MainHeroCtrl::SkillClick>(this));
            item.Owner()->SetLocalPosition({(static_cast<float>(column) - middleColumn) * cellWidth,
                                            static_cast<float>(1 - row) * cellHeight, 0});
        }
    }
}

// Copies the template on the first call for a talent and returns the same item afterwards, so that
// repeated redraws don't pile up copies in the grid.
MainHeroSkillItem& MainHeroCtrl::ItemOf(int talentId) {
    Ref<MainHeroSkillItem>& item = items_[talentId];
    if (!item) {
        item = skillItem->Owner()->Copy(skillGrid.Get())->Get<MainHeroSkillItem>();
        item->Owner()->SetName("talent_" + std::to_string(talentId));
        item->Owner()->SetActive(true);
    }
    return *item;
}

void MainHeroCtrl::SkillClick(int talentId) {
    MainHeroTalentTipsCtrl::Create(talentId, Bind<&MainHeroCtrl::ShowData>(this));
}

// The first reset is free.
void MainHeroCtrl::OnResetTalentPoint() {
    const PlayerMainHeroInfo* lord = PlayerManager::Instance().GetPlayerMainHeroInfo();
    if (!lord) return;
    // When every point is still unspent there is nothing to give back, so neither dialog nor
    // request follows.
    if (lord->talentPoint >= AllTalentPoints()) {
        WeakTipCtrl::CreateTip("server_error_message_2203");
        return;
    }
    const CostList& costs = GlobalConfig::Instance().talentResetCostList;
    const int item = costs.empty() ? int{KnapsackType::Diamond} : costs[0].Type();
    // The price stays 0 when nothing has been reset yet or no cost is configured. In the latter
    // case diamonds merely serve as the item that the dialog shows.
    const int price = lord->resetCount > 0 && !costs.empty() ? costs[0].Num() : 0;
    const auto reset = [this] {
        Ask(NetProtocol::ON_RESET_TALENT_SKILL_POINT, {}, Bind<&MainHeroCtrl::OnReset>(this));
    };
    CostConfirmDlg::Create(item, price, Bind(this, reset), nullptr, LanguageTool::GetText("reset_talent"),
                           LanguageTool::GetText("confirm_reset_talent_content"),
                           LanguageTool::GetText(price > 0 ? "reset_need_cost" : "reset_is_free"));
}

void MainHeroCtrl::OnReset() { WeakTipCtrl::CreateTip("reset_success"); }

}  // namespace lordward
