/*
 * Writes a suit's bonuses step by step as lines of text, and marks the steps that the number of
 * worn pieces already reaches.
 */
#include "items/equipment/ui/suit_lines.h"

#include <utility>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "equip_suit_entity.pb.h"
#include "items/equipment/equip_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

void AddSuitLines(AttributeLines& lines, const EquipInfo& piece) {
    if (piece.config->SuitId() < 1) return;
    const EquipManager& equipment = EquipManager::Instance();
    const int worn = equipment.GetSuitCounts(piece);
    for (const EquipSuitEntity* step : equipment.GetEquipSuitConfigOfSuitId(piece.config->SuitId())) {
        // With 3 pieces counted, a step for 2 is active and a step for 4 is not.
        const bool isActive = worn >= step->EquipNum();
        std::string count = GameUtil::GetSuitCountName(step->EquipNum()) + "  ";
        // The exchange empties count after its first use, so just the first line of a step names
        // the number of pieces. Both loops share it: if a step has no BattleProp, its first
        // MainHeroProp line carries the number.
        const auto add = [&](const BaseEntity_AddBattleProp& prop, const std::string& whose) {
            lines.Add(isActive).SetData(
                std::exchange(count, "") + whose + GameUtil::GetAttributeText(prop.Attr()),
                "+" + GameUtil::GetAttributeValue(prop.Attr(), prop.Value(), 0));
        };
        for (const auto& prop : step->BattleProp()) add(prop, "");
        for (const auto& prop : step->MainHeroProp()) add(prop, LanguageTool::GetText("main_hero_pvp_key"));
    }
}

}  // namespace lordward
