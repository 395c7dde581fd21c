#include "items/smithy/smithy_equip_potential_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/equipment/equip_manager.h"
#include "items/smithy/potentials.h"

namespace lordward {

REGISTER_COMPONENT(SmithyEquipPotentialCtrl);

SmithyEquipPotentialCtrl* SmithyEquipPotentialCtrl::Create(const EquipInfo& piece) {
    auto* panel = UIComponent::Create<SmithyEquipPotentialCtrl>(PATH);
    for (const auto& button : {panel->closeBtn, panel->bgBtn}) {
        BindClick(button, Bind<&SmithyEquipPotentialCtrl::End>(panel));
    }
    if (!piece.devourConfig) return panel;
    panel->activeLab->SetText(
        LanguageTool::GetText("cur_devour_level_format", BlessingName(*piece.devourConfig)));
    const auto potentials = EquipManager::Instance().GetAllPotentialByID(piece.id);
    auto row = potentials.begin();
    for (std::size_t i = 0; i < panel->iconSpr.size(); ++i) {
        panel->iconSpr[i]->Owner()->Parent()->SetActive(row != potentials.end());
        if (row == potentials.end()) continue;
        const bool isActive = piece.devourStage >= row->second->Stage();
        panel->iconSpr[i]->SetSprite(FormatText("potential_icon_{0}", row->first));
        panel->iconSpr[i]->SetLook(isActive ? Look::Normal : Look::Grey);
        panel->potentialNameLab[i]->SetText(LanguageTool::GetText(row->second->PotentialName()));
        panel->potentialValueLab[i]->SetText(DescribePotential(*row->second, isActive));
        panel->potentialValueLab[i]->SetColor(isActive ? Rgb(0x86d97c) : Rgb(0x9fb2d6));
        ++row;
    }
    return panel;
}

}  // namespace lordward
