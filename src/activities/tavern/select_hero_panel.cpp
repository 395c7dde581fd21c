/*
 * Opens a window with a cell for each hero offered and passes the id of the tapped one to onSelect
 * before it closes; closing it otherwise calls nothing.
 */
#include "activities/tavern/select_hero_panel.h"

#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SelectHeroPanel);

void SelectHeroPanel::Create(const std::vector<int>& heroes, Callback<void(int)> onSelect) {
    auto* panel = UIComponent::Create<SelectHeroPanel>(PATH);
    FillCells(panel->grid, panel->cell, heroes, [&](HeroItemCtrl& cell, int hero) {
        cell.Init(hero, 1);
        // The tap comes after Create has returned, so it needs its own copy of onSelect.
        cell.SetBackFun(Bind(panel, [panel, hero, onSelect] {
            onSelect(hero);
            panel->End();
        }));
    });
}

void SelectHeroPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&SelectHeroPanel::End>(this));
    BindClick(closeZone, Bind<&SelectHeroPanel::End>(this));
}

}  // namespace lordward
