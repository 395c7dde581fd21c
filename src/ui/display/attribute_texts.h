// How the attributes of fighters are shown. Kinds are those of BaseEntity::AttributeType; kinds from 101 on
// are percentages of the kind that is 100 less.
#pragma once

#include <string>

namespace lordward::GameUtil {

std::string GetAttributeText(int type);
// The sprite of its icon.
std::string GetAttributeImgName(int type);

// The value as a text with so many decimals: "12.5%", "30/S", "1234".
std::string GetAttributeValue(int type, float value, int decimals);
// A base value with a bonus.
float GetAttributeValue(float baseValue, int type, float value);

// "(+5)" for what strengthening adds, and the like for an equipment master. Empty for values of 0 and below.
std::string GetIntensifyValue(int type, float value);
std::string GetMasterAttrDesc(int type, float value, int decimals);

}  // namespace lordward::GameUtil
