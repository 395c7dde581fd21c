#include "ui/display/item_texts.h"

#include "config/language_manager.h"
#include "config/language_tool.h"
#include "item_entity.pb.h"
#include "ui/hooks.h"

namespace lordward::GameUtil {

std::string GetItemIconOfId(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    return row ? row->icon() : "null";
}

std::string GetItemNameById(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    return LanguageTool::GetText(row ? row->name() : "null");
}

std::string GetItemDesById(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    return row ? LanguageTool::GetText(row->desc()) : "null";
}

int GetItemQuality(int type) {
    const ItemEntity* row = uiHooks.itemRow(type);
    return row ? row->quality() : 1;
}

std::string GetItemNameHasColor(int type) {
    if (!uiHooks.itemRow(type)) return {};
    return "[" + GetQualityColorStr(GetItemQuality(type)) + "]" + GetItemNameById(type) + "[-]";
}

std::string GetQualityColorStr(int quality) {
    constexpr const char* colors[] = {"FFFFFF", "30D300", "009CFF", "BA01FF", "FF9C00"};
    return quality >= 1 && quality <= 5 ? colors[quality - 1] : "FF0000";
}

std::string GetCustomUnit(std::int64_t number) {
    constexpr std::int64_t thousand = 1000, million = thousand * 1000, billion = million * 1000;
    if (LanguageManager::GetInstance().IsChinese()) {
        if (number < 100 * thousand) return std::to_string(number);
        if (number < billion) return std::to_string(number / (10 * thousand)) + "万";
        return std::to_string(number / (100 * million)) + "亿";
    }
    if (number <= million) return std::to_string(number);
    if (number <= billion) return std::to_string(number / million) + "M";
    return std::to_string(number / billion) + "B";
}

}  // namespace lordward::GameUtil
