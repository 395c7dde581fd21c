/*
 * Runs the window in which emblems are combined or changed: a page picks the type, a tab the
 * action, and the list below them the emblem. Every change of these, and each onDone of a box,
 * ends in ShowData, which redraws the list and gives the chosen emblem to the box of the tab. The
 * choice is kept as an id in emblemId_, 0 for none, and is tested anew at each redraw.
 */
#include "powers/emblems/emblem_compound_panel_ctrl.h"

#include "emblem_entity.pb.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "player/player_manager.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(EmblemCompoundPanelCtrl);

void EmblemCompoundPanelCtrl::Create(SystemDelegate::VoidDelegate callBack, TabType tab, PageType page) {
    auto* panel = UIComponent::Create<EmblemCompoundPanelCtrl>(PATH);
    // Must be stored before pages and tabs are set up, because their handlers reach SetRed, which
    // calls it.
    panel->callBack_ = std::move(callBack);
    panel->pages->Init({{"main_hero_emblem_page_0", "item_40001"},
                        {"main_hero_emblem_page_1", "item_40011"},
                        {"main_hero_emblem_page_2", "item_40021"}},
                       Bind<&EmblemCompoundPanelCtrl::ShowData>(panel), page);
    panel->tabs->Init({{"main_hero_emblem_tab_0"}, {"main_hero_emblem_tab_1"}},
                      Bind<&EmblemCompoundPanelCtrl::OnTab>(panel), tab);
}

void EmblemCompoundPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&EmblemCompoundPanelCtrl::End>(this));
    for (const auto& box : boxes) box->onDone.Add(Bind<&EmblemCompoundPanelCtrl::ShowData>(this));
}

void EmblemCompoundPanelCtrl::OnTab() {
    // A choice does not carry over to the other tab, where other conditions hold.
    emblemId_ = 0;
    // The place of a box in the list is the number of its tab; ShowData and OnSelected count on
    // the same order.
    for (std::size_t i = 0; i < boxes.size(); ++i)
        boxes[i]->Owner()->SetActive(static_cast<int>(i) == tabs->Chosen());
    ShowData();
}

void EmblemCompoundPanelCtrl::ShowData() {
    // Pages are set up before tabs, so a call may come while no tab is chosen; without this test
    // it would go on to index the boxes with a negative number.
    if (tabs->Chosen() < 0) return;
    SetRed();
    // Pages count from 0 and types from 1, so page 2 lists type 3. SetRed adds 1 for the same
    // reason.
    const auto emblems = PlayerManager::Instance().GetEmblemListByType(pages->Chosen() + 1);
    const EmblemEntity* chosen = nullptr;
    FillCells(emblemGird, item, emblems, [&](ItemCell& cell, const EmblemEntity* emblem) {
        const std::int64_t owned = KnapsackManager::Instance().GetItemNum(emblem->Id());
        // For a synthesis the cell gets the number that is needed, for a change the number that is
        // owned.
        cell.Init(emblem->Id(), IsSynthesis() ? emblem->CostNum() : owned, 1);
        cell.SetNameLab();
        if (IsSynthesis() && emblem->CostNum() > 0) {
            cell.ShowEnough();
        } else {
            cell.SetNumLab(FormatText(owned > 0 ? "{0}" : "[ff6a5e]{0}[-]", owned));
            cell.SetRed(false);
        }
        BindClick(&cell, Bind<&EmblemCompoundPanelCtrl::OnSelected>(this));
        // The former choice stands only while nothing is in its way: if a synthesis leaves 2 where
        // 3 are needed, it is dropped.
        const bool isChosen = emblem->Id() == emblemId_ && !Obstacle(*emblem);
        cell.SetSelectState(isChosen);
        if (isChosen) chosen = emblem;
    });
    EmblemBox& box = *boxes[static_cast<std::size_t>(tabs->Chosen())];
    box.SetInfo(chosen);
    // Forgets an id that is not on this page or no longer usable, so that it does not come back by
    // itself later.
    if (!chosen) emblemId_ = 0;
}

void EmblemCompoundPanelCtrl::SetRed() {
    // Tells the opener at every redraw, not just when the window closes.
    callBack_();
    const PlayerManager& players = PlayerManager::Instance();
    for (int tab : {Synthesis, Change}) tabs->SetRed(tab, players.CanEmblem(tab));
    for (int page : {Leader, Tower, Fight}) pages->SetRed(page, players.CanEmblem(tabs->Chosen(), page + 1));
}

const char* EmblemCompoundPanelCtrl::Obstacle(const EmblemEntity& emblem) const {
    // An emblem without a result cannot be combined further. This is tested first, so the player
    // is not told to collect more of it.
    if (IsSynthesis() && emblem.RewardType() == 0) return "main_hero_emblem_synthesis_full";
    // At least one is needed even where the cost is 0; a change needs just one to be chosen.
    const int needed = std::max(IsSynthesis() ? emblem.CostNum() : 1, 1);
    return KnapsackManager::Instance().IsItemEnough(emblem.Id(), needed) ? nullptr
                                                                         : "main_hero_item_not_enough";
}

void EmblemCompoundPanelCtrl::OnSelected(SceneObject* cell) {
    const EmblemEntity* emblem = PlayerManager::Instance().GetEmblemEntity(cell->Get<ItemCell>()->ItemType());
    if (!emblem) return;
    if (const char* obstacle = Obstacle(*emblem)) {
        WeakTipCtrl::CreateTip(obstacle);
        return;
    }
    emblemId_ = emblem->Id();
    // Has to come before ChooseTarget, since it is ShowData that gives the box its emblem, and
    // without one ChooseTarget does nothing.
    ShowData();
    if (!IsSynthesis()) boxes[Change]->Owner()->Get<MainHeroChangeCtrl>()->ChooseTarget();
}

}  // namespace lordward
