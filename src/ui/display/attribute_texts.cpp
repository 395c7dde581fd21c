#include "ui/display/attribute_texts.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"

namespace lordward::GameUtil {

namespace {

constexpr int hpRecover = 19;
constexpr int firstPercentage = 101;

bool IsBetween(int type, int first, int last) { return type >= first && type <= last; }

bool IsShownInThousandths(int type) {
    return type == 10 || type == 11 || IsBetween(type, 13, 17) || IsBetween(type, 31, 36) ||
           IsBetween(type, 41, 46);
}

std::string Decimals(float value, int decimals) {
    return FormatText("{0:F" + std::to_string(decimals) + "}", value);
}

}  // namespace

std::string GetAttributeText(int type) {
    return LanguageTool::GetText("attribute_type_" + std::to_string(type));
}

std::string GetAttributeImgName(int type) { return LanguageTool::GetText("attribute_{0}", type); }

std::string GetAttributeValue(int type, float value, int decimals) {
    if (IsShownInThousandths(type)) return Decimals(value / 1000 * 100, decimals) + "%";
    if (type >= firstPercentage) return Decimals(value, decimals) + "%";
    return Decimals(value, decimals) + (type == hpRecover ? "/S" : "");
}

float GetAttributeValue(float baseValue, int type, float value) {
    if (type >= firstPercentage) return value / 100 * baseValue;
    if (IsBetween(type, 10, 17)) return value / 1000 * baseValue;
    return baseValue + value;
}

std::string GetIntensifyValue(int type, float value) {
    return value > 0 ? LanguageTool::GetText("intensify_value", GetAttributeValue(type, value, 2)) : "";
}

std::string GetMasterAttrDesc(int type, float value, int decimals) {
    return value > 0
               ? LanguageTool::GetText("equip_tips_master_attr", GetAttributeValue(type, value, decimals))
               : "";
}

}  // namespace lordward::GameUtil
