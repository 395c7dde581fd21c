/*
 * Turns a log of winners into text by filling the "turntable_log" text for each entry. An empty
 * log gives an empty string, on which the wheel's window hides its list.
 */
#include "shop/wheel/winners.h"

#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "ui/display/item_texts.h"

namespace lordward {

std::string TextOfWinners(const JsonValue& log) {
    std::string lines;
    ForEachEntry(log, [&](const JsonValue& entry) {
        lines += LanguageTool::GetText("turntable_log", PlayerText(entry.Get("name")),
                                       GameUtil::GetItemNameById(entry.Get("type").GetInt()),
                                       entry.Get("num").GetLong()) +
                 "\n";
    });
    return lines;
}

}  // namespace lordward
