/*
 * Opens the panel that compares a piece before and after its new star, with a line for each base
 * attribute that the new piece has above zero.
 */
#include "items/smithy/equip_up_star_ctrl.h"

#include "items/equipment/equip_info.h"
#include "ui/audio/audio_manager.h"

namespace lordward {

REGISTER_COMPONENT(EquipUpStarCtrl);

EquipUpStarCtrl* EquipUpStarCtrl::Create(const EquipInfo& old, const EquipInfo& now) {
    auto* panel = UIComponent::Create<EquipUpStarCtrl>(PATH);
    panel->last->Init(old, 1.2f);
    panel->cur->Init(now, 1.2f);
    std::vector<SmithyPropItem::Step> steps;
    // The old piece's base values decide which attributes are considered; the amounts shown come
    // from GetAttrDicByType on both pieces.
    for (const auto& [attribute, value] : old.Values().base) {
        const float next = now.GetAttrDicByType(attribute);
        if (next > 0) steps.push_back({attribute, old.GetAttrDicByType(attribute), next, false, ""});
    }
    ShowSteps(panel->attrs, steps);
    BindClick(panel->closeBtn, Bind<&EquipUpStarCtrl::End>(panel));
    AudioManager::Instance().PlaySound("qualityUp");
    return panel;
}

}  // namespace lordward
