/*
 * Turns an item's table row into its icon, translated texts and quality colour.
 */
#include "ui/items/item_display.h"

#include "config/language_tool.h"
#include "item_entity.pb.h"
#include "ui/hooks.h"

namespace lordward {

namespace {

// Qualities count from 1: 3 gives 009CFF, while 0 or 6 gives FF0000.
const char* ColorOf(int quality) {
    constexpr const char* colors[] = {"FFFFFF", "30D300", "009CFF", "BA01FF", "FF9C00"};
    return quality >= 1 && quality <= 5 ? colors[quality - 1] : "FF0000";
}

}  // namespace

ItemDisplay DisplayOfItem(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    if (!row) return {};
    // The values follow the order of ItemDisplay's fields.
    return {row->icon(), LanguageTool::GetText(row->name()), LanguageTool::GetText(row->desc()),
            ColorOf(row->quality()), row->quality()};
}

}  // namespace lordward
