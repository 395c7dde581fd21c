/*
 * Opens a panel with one cell for each star of an attribute from star 1 up. The cells are filled
 * once, in Create, from the config rows alone, so the player's own star plays no part.
 */
#include "powers/codes/ui/avalon_code_star_ctrl.h"

#include "avalon_code_attr_entity.pb.h"
#include "powers/codes/avalon_code_mgr.h"
#include "powers/codes/ui/code_display.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(AvalonCodeStarItem);
REGISTER_COMPONENT(AvalonCodeStarCtrl);

void AvalonCodeStarCtrl::Create(int attrId) {
    auto* panel = UIComponent::Create<AvalonCodeStarCtrl>(PATH);
    for (const auto& [star, row] : AvalonCodeMgr::Instance().GetAttrEntityList(attrId)) {
        // Star 0 is the activation and gets no cell: rows for 0, 1 and 2 give two cells.
        if (star <= 0) continue;
        SceneObject* cell = panel->itemPre->Owner()->Copy(panel->grid->Owner());
        // Switches the copy on whatever the state of the template is.
        cell->SetActive(true);
        auto* item = cell->Get<AvalonCodeStarItem>();
        item->starLab->SetText(GameUtil::GetStarString(star));
        item->bonusLab->SetText(CodeStarText(*row));
    }
    // Runs once after the loop, when all the copies are under the grid.
    panel->grid->Reposition();
}

void AvalonCodeStarCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&AvalonCodeStarCtrl::End>(this));
}

}  // namespace lordward
