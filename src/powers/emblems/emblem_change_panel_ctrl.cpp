/*
 * Lists the emblems into which a given one can be changed, and passes the id of the tapped one to
 * the callback. A tap also closes the panel, so it gives one choice.
 */
#include "powers/emblems/emblem_change_panel_ctrl.h"

#include "emblem_entity.pb.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(EmblemChangePanelCtrl);

void EmblemChangePanelCtrl::Create(const EmblemEntity& emblem, SystemDelegate::IntDelegate onChoose) {
    auto* panel = UIComponent::Create<EmblemChangePanelCtrl>(PATH);
    panel->onChoose_ = std::move(onChoose);
    FillCells(panel->itemGrid, panel->item, emblem.TransTarget(), [panel](ItemCell& cell, int emblemId) {
        cell.Init(emblemId, 1, 1);
        cell.SetNameLab();
        // One handler serves all the cells; it learns the emblem from the cell that was tapped.
        BindClick(&cell, Bind<&EmblemChangePanelCtrl::OnChoose>(panel));
    });
}

void EmblemChangePanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&EmblemChangePanelCtrl::End>(this));
}

void EmblemChangePanelCtrl::OnChoose(SceneObject* cell) {
    // Read before End, because the cell belongs to the panel that is being closed.
    const int emblemId = cell->Get<ItemCell>()->ItemType();
    End();
    onChoose_(emblemId);
}

}  // namespace lordward
