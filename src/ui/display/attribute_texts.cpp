/*
 * Turns attribute kinds and raw values into names, sprite names and short number texts. The number
 * of the kind decides whether a value is taken as thousandths, which unit follows it and how a
 * bonus applies to a base. ShownNumber, UnitOf and ShortText form a chain that GetAttributeValue
 * and GetAttributeGrowth share, so a new kind has to fit the ranges tested here.
 */
#include "ui/display/attribute_texts.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <iterator>

#include "config/language_tool.h"
#include "foundation/number_text.h"
#include "foundation/text_format.h"

namespace lordward::GameUtil {

namespace {

constexpr int hpRecover = 19;
constexpr int firstPercentage = 101;

bool IsBetween(int type, int first, int last) { return type >= first && type <= last; }

// Kind 12 is not in this group, so its 40 is shown as "40", though AddAttributeBonus counts it in
// thousandths.
bool IsInThousandths(int type) { return type == 10 || type == 11 || IsBetween(type, 13, 17); }

bool IsShownInThousandths(int type) {
    return IsInThousandths(type) || IsBetween(type, 31, 36) || IsBetween(type, 41, 46);
}

float ShownNumber(int type, float value) { return IsShownInThousandths(type) ? value / 1000 * 100 : value; }

std::string UnitOf(int type) {
    if (IsShownInThousandths(type) || type >= firstPercentage) return "%";
    return type == hpRecover ? "/S" : "";
}

// The number without zeros at its end: 102 rather than 102.00.
std::string ShortText(float value, int decimals) {
    std::string text = FixedText(value, decimals);
    // Without a point the zeros belong to the number: trimming "100" would leave "1".
    if (text.find('.') == text.npos) return text;
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return text;
}

}  // namespace

std::string GetAttributeText(int type) {
    return LanguageTool::GetText("attribute_type_" + std::to_string(type));
}

std::string GetAttributeImgName(int type) { return FormatText("attribute_{0}", type); }

std::string GetAttrSmallIcon(int type) {
    switch (type) {
        case 3:
            return "SHJC_fangyu";
        case 4:
            return "SHJC_shanbi";
        case 5:
            return "SHJC_mingzhong";
        case 6:
            return "SHJC_baoji";
        case 7:
            return "SHJC_jianren";
        case 8:
            return "SHJC_jinengchufa";
        case 101:
            return "SHJC_shengming";
        case 102:
            return "SHJC_gongji";
        default:
            return {};
    }
}

int GetAttributeByName(std::string_view name) {
    constexpr std::string_view names[] = {"maxHp",       "attack",      "defence",      "dodge",
                                          "hit",         "crit",        "tenacity",     "skillRate",
                                          "attackSpeed", "damageBonus", "damageReduce", "towerSkillRate",
                                          "critDamage",  "hpBonus",     "attackBonus",  "defenseBonus"};
    if (name.empty()) return 0;
    std::string lower(name);
    lower[0] = static_cast<char>(std::tolower(static_cast<unsigned char>(lower[0])));
    auto found = std::find(std::begin(names), std::end(names), lower);
    // The place in the list plus 1 is the kind, so the order of the names must stay:
    // "DamageReduce" is found at 10 and gives 11.
    return found == std::end(names) ? 0 : static_cast<int>(found - std::begin(names)) + 1;
}

std::string GetAttributeValue(int type, float value, int decimals) {
    return ShortText(ShownNumber(type, value), decimals) + UnitOf(type);
}

std::string GetAttributeGrowth(int type, float old, float now, int decimals) {
    const double scale = std::pow(10.0, decimals);
    // Both values are rounded before they are subtracted, so the growth matches the two numbers as
    // shown: with 0 decimals 37.4 and 37.6 give 38 - 37 = 1, while 36.6 and 37.4 are both 37 and
    // give no text.
    const auto round = [&](float value) { return std::round(ShownNumber(type, value) * scale) / scale; };
    const auto growth = static_cast<float>(round(now) - round(old));
    return growth > 0 ? "+" + ShortText(growth, decimals) + UnitOf(type) : "";
}

float GetAttributeValue_2(int type, float value) {
    // Kinds 31 to 36 and 41 to 46 pass unchanged here, unlike in GetAttributeValue.
    return IsInThousandths(type) ? value / 1000 * 100 : value;
}

// For kinds from 101 on and for 10 to 17 the result is the bonus alone, not the base with it: 5 of
// kind 102 on 200 gives 10. Other kinds give the sum, 200 + 5 = 205.
float AddAttributeBonus(float baseValue, int type, float value) {
    if (type >= firstPercentage) return value / 100 * baseValue;
    if (IsBetween(type, 10, 17)) return value / 1000 * baseValue;
    return baseValue + value;
}

std::string GetPercentString(float value, float basic, int decimals) {
    return FixedText(value / basic * 100, decimals) + "%";
}

std::string GetIntensifyValue(int type, float value) {
    if (value <= 0) return "";
    return LanguageTool::GetText("intensify_value", GetAttributeValue(type, value, 2));
}

std::string GetMasterAttrDesc(int type, float value, int decimals) {
    if (value <= 0) return "";
    return LanguageTool::GetText("equip_tips_master_attr", GetAttributeValue(type, value, decimals));
}

}  // namespace lordward::GameUtil
