#include "items/smithy/smithy_equip_potential_ctrl.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/equipment/equip_manager.h"
#include "items/smithy/potentials.h"

namespace lordward {

REGISTER_COMPONENT(SmithyEquipPotentialCtrl);

SmithyEquipPotentialCtrl* SmithyEquipPotentialCtrl::Create(const EquipInfo& piece) {
    auto* panel = UIComponent::Create<SmithyEquipPotentialCtrl>(PATH);
    panel->uuid_ = piece.uuid;
    return panel;
}

void SmithyEquipPotentialCtrl::OnCreate() {
    UIComponent::OnCreate();
    for (const auto& button : {closeBtn, bgBtn})
        BindClick(button, Bind<&SmithyEquipPotentialCtrl::End>(this));
}

void SmithyEquipPotentialCtrl::ShowData() {
    const EquipInfo* piece = EquipManager::Instance().GetEquipInfoOfUUid(uuid_);
    if (!piece || !piece->devourConfig) return;
    activeLab->SetText(LanguageTool::GetText("cur_devour_level_format", BlessingName(*piece->devourConfig)));
    const auto potentials = EquipManager::Instance().GetAllPotentialByID(piece->id);
    auto row = potentials.begin();
    for (std::size_t i = 0; i < iconSpr.size(); ++i) {
        iconSpr[i]->Owner()->Parent()->SetActive(row != potentials.end());
        if (row == potentials.end()) continue;
        const bool isActive = piece->devourStage >= row->second->Stage();
        iconSpr[i]->SetSprite(FormatText("potential_icon_{0}", row->first));
        iconSpr[i]->SetLook(isActive ? Look::Normal : Look::Grey);
        potentialNameLab[i]->SetText(LanguageTool::GetText(row->second->PotentialName()));
        potentialValueLab[i]->SetText(DescribePotential(*row->second, isActive));
        potentialValueLab[i]->SetColor(isActive ? Rgb(0x86d97c) : Rgb(0x9fb2d6));
        ++row;
    }
}

}  // namespace lordward
