// How an item is shown: its icon, its name in the colour of its quality.
#pragma once

#include <cstdint>
#include <string>

namespace lordward::GameUtil {

// "null", which draws nothing, for an unknown item.
std::string GetItemIconOfId(int type);
std::string GetItemNameById(int type);
std::string GetItemDesById(int type);
int GetItemQuality(int type);
// Empty for an unknown item.
std::string GetItemNameHasColor(int type);

// "30D300" for quality 2.
std::string GetQualityColorStr(int quality);

// Large numbers in short: "3M", in Chinese "12万".
std::string GetCustomUnit(std::int64_t number);

}  // namespace lordward::GameUtil
