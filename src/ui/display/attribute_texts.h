// How the attributes of fighters are shown. Kinds are those of BaseEntity::AttributeType; kinds from 101 on
// are percentages of the kind that is 100 less.
#pragma once

#include <concepts>
#include <string>
#include <string_view>

namespace lordward::GameUtil {

std::string GetAttributeText(int type);
// The sprites of its icon, and of the small one, which only some kinds have.
std::string GetAttributeImgName(int type);
std::string GetAttrSmallIcon(int type);
// "maxHp" or "MaxHp" gives 1; 0 for an unknown name.
int GetAttributeByName(std::string_view name);

// The value as a text with so many decimals at most: "12.5%", "30/S", "1234".
std::string GetAttributeValue(int type, float value, int decimals);
// By how much the second of two such texts is more than the first: "+5%", or nothing.
std::string GetAttributeGrowth(int type, float old, float now, int decimals);
// The number in such a text; exterminations and resistances as they are.
float GetAttributeValue_2(int type, float value);
// A base value with a bonus. The number first tells it from the text above.
float AddAttributeBonus(float baseValue, int type, float value);
float GetAttributeValue(std::floating_point auto baseValue, int type, auto value) {
    return AddAttributeBonus(static_cast<float>(baseValue), type, static_cast<float>(value));
}
// 1 of 4 is "25%".
std::string GetPercentString(float value, float basic, int decimals);

// "(+5)" for what strengthening adds, and the like for an equipment master. Empty for values of 0 and below.
std::string GetIntensifyValue(int type, float value);
std::string GetMasterAttrDesc(int type, float value, int decimals);

}  // namespace lordward::GameUtil
