/*
 * Shows the potentials of one piece in a panel, with those its blessings have already awakened in
 * colour and the others in grey. Create keeps the id of the piece, and ShowData looks the piece up
 * by it and fills a cell for each potential.
 */
#include "items/smithy/smithy_equip_potential_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/equipment/equip_manager.h"
#include "items/smithy/potentials.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SmithyEquipPotentialItem);
REGISTER_COMPONENT(SmithyEquipPotentialCtrl);

void SmithyEquipPotentialItem::Init(const EquipDevourEntity& potential, bool isActive) {
    iconSpr->SetSprite(FormatText("potential_icon_{0}", potential.PotentialLevel()));
    iconSpr->SetLook(isActive ? Look::Normal : Look::Grey);
    potentialNameLab->SetText(LanguageTool::GetText(potential.PotentialName()));
    potentialValueLab->SetText(DescribePotential(potential, isActive));
    potentialValueLab->SetColor(isActive ? Rgb(0x86d97c) : Rgb(0x9fb2d6));
}

SmithyEquipPotentialCtrl* SmithyEquipPotentialCtrl::Create(const EquipInfo& piece) {
    auto* panel = UIComponent::Create<SmithyEquipPotentialCtrl>(PATH);
    // The id is kept and not the address, so ShowData reads the piece as it is by then and can
    // tell when it is gone.
    panel->uuid_ = piece.uuid;
    return panel;
}

void SmithyEquipPotentialCtrl::OnCreate() {
    UIComponent::OnCreate();
    // A click on the background closes the panel just as the button does.
    for (const auto& button : {closeBtn, bgBtn})
        BindClick(button, Bind<&SmithyEquipPotentialCtrl::End>(this));
}

void SmithyEquipPotentialCtrl::ShowData() {
    const EquipInfo* piece = EquipManager::Instance().GetEquipInfoOfUUid(uuid_);
    // Without the piece or its blessing there is no level to name, and the panel is left as it is.
    if (!piece || !piece->devourConfig) return;
    activeLab->SetText(LanguageTool::GetText("cur_devour_level_format", BlessingName(*piece->devourConfig)));
    FillCells(grid, preItem, EquipManager::Instance().GetAllPotentialByID(piece->id),
              [&](SmithyEquipPotentialItem& item, const auto& row) {
                  // A potential is active from its own stage on: at devourStage 4 one of stage 4
                  // is lit, and one of stage 5 is grey.
                  item.Init(*row.second, piece->devourStage >= row.second->Stage());
              });
}

}  // namespace lordward
