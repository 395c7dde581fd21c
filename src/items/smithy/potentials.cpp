/*
 * Builds the texts for a piece's potentials and finds the one it is heading for. A potential is
 * stood for by the row of its last blessing, so a row from NextPotential can go straight into
 * DescribePotential.
 */
#include "items/smithy/potentials.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "equip_devour_entity.pb.h"
#include "foundation/text_format.h"
#include "items/equipment/equip_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

std::string DescribePotential(const EquipDevourEntity& potential, bool isActive) {
    const auto potentials = EquipManager::Instance().GetAllPotentialByID(potential.Id());
    // The first potential has no lower one; its values are then shown in full.
    const auto* lower = Find(potentials, potential.PotentialLevel() - 1);
    std::string text;
    for (int i = 0; i < potential.PotentialAddBattleProp().size(); ++i) {
        const auto& prop = potential.PotentialAddBattleProp()[i];
        float value = prop.Value();
        if (lower && i < (*lower)->PotentialAddBattleProp().size()) {
            const auto& old = (*lower)->PotentialAddBattleProp()[i];
            // Rows hold running totals, so the gain is the difference: 5 after 2 shows +3. Bonuses
            // are paired by position and subtracted only when the attribute is the same.
            if (old.Attr() == prop.Attr()) value -= old.Value();
        }
        text += GameUtil::GetAttributeText(prop.Attr()) + " +" +
                GameUtil::GetAttributeValue(prop.Attr(), value, 0) + "  ";
    }
    text += isActive
                ? LanguageTool::GetText("already_active")
                : LanguageTool::GetText(FormatText("blessing_name_activated{0}", potential.PotentialLevel()),
                                        potential.BlessingLevel());
    return LanguageTool::GetText(potential.PotentialDesc(), text);
}

std::string BlessingName(const EquipDevourEntity& stage) {
    return LanguageTool::GetText(stage.BlessingName(), stage.BlessingLevel());
}

const EquipDevourEntity* NextPotential(const EquipDevourEntity& now) {
    const EquipManager& equipment = EquipManager::Instance();
    const auto* last = equipment.GetMaxBlessingEquipDevourEntity(now.Id(), now.PotentialLevel());
    // Still short of the current level's last blessing: with blessings up to 3, a piece at 2 is
    // heading for the row of 3.
    if (last && last->BlessingLevel() != now.BlessingLevel()) return last;
    // The current potential is awake, so the next stage tells which level follows. Without a next
    // stage there is none.
    const auto* next = equipment.GetEquipDevourEntity(now.Id(), now.Stage() + 1);
    return next ? equipment.GetMaxBlessingEquipDevourEntity(now.Id(), next->PotentialLevel()) : nullptr;
}

}  // namespace lordward
