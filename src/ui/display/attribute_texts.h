// The texts and icons of fighters' attributes. Kinds are those of BaseEntity::AttributeType; kinds from 101
// on are percentages of the kind that is 100 less.
#pragma once

#include <concepts>
#include <string>
#include <string_view>

namespace lordward::GameUtil {

std::string GetAttributeText(int type);
// The sprites of an attribute's icon, and of its small icon, which only some kinds have.
std::string GetAttributeImgName(int type);
std::string GetAttrSmallIcon(int type);
// "maxHp" or "MaxHp" gives 1; 0 for an unknown name.
int GetAttributeByName(std::string_view name);

// The value as a text with so many decimals at most: "12.5%", "30/S", "1234".
std::string GetAttributeValue(int type, float value, int decimals);
// By how much the text's number grows from the old value to the new one: "+5%", or nothing.
std::string GetAttributeGrowth(int type, float old, float now, int decimals);
// The number that such a text shows; exterminations and resistances stay as they are.
float GetAttributeValue_2(int type, float value);
// Adds a bonus to a base value. The order of the arguments tells the second function from the one that makes
// a text.
float AddAttributeBonus(float baseValue, int type, float value);
float GetAttributeValue(std::floating_point auto baseValue, int type, auto value) {
    return AddAttributeBonus(static_cast<float>(baseValue), type, static_cast<float>(value));
}
// A part of a whole: 1 of 4 is "25%".
std::string GetPercentString(float value, float basic, int decimals);

// What strengthening adds, as "(+5)", and the same for an equipment master. Empty for values of 0 and below.
std::string GetIntensifyValue(int type, float value);
std::string GetMasterAttrDesc(int type, float value, int decimals);

}  // namespace lordward::GameUtil
