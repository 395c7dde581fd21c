/*
 * Adds up the attributes of star atlas positions in two sums and lists them as one set of rows.
 * Add is called for each position before Show.
 */
#include "powers/atlases/ui/atlas_bonuses.h"

#include "config/language_tool.h"
#include "star_position_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/lists/cells.h"

namespace lordward {

void AtlasBonuses::Add(const StarPositionEntity& position) {
    heroes.Add(position.AddAttribute());
    lord.Add(position.AddMainHeroAttribute());
}

bool AtlasBonuses::Show(const Ref<Grid>& grid, const Ref<PropertyCtr>& original) const {
    struct Row {
        std::string name;
        int kind;
        float value;
    };
    std::vector<Row> rows;
    for (const auto& [kind, value] : heroes) rows.push_back({GameUtil::GetAttributeText(kind), kind, value});
    for (const auto& [kind, value] : lord) {
        // Goes by the kind and not the value: +5 for the heroes and +3 for the lord of the same
        // kind make one row, with 5.
        if (heroes.Has(kind)) continue;
        rows.push_back(
            {LanguageTool::GetText("main_hero_pvp_key") + GameUtil::GetAttributeText(kind), kind, value});
    }
    FillCells(grid, original, rows, [](PropertyCtr& property, const Row& row) {
        property.SetData(row.name, row.kind, row.value, 0);
    });
    return !rows.empty();
}

}  // namespace lordward
