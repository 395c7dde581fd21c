// Large numbers in short.
#pragma once

#include <cstdint>
#include <string>

namespace lordward::GameUtil {

// "3M", "2B"; in Chinese "12万".
std::string GetCustomUnit(std::int64_t number);
std::string Current_CN(std::int64_t number);
// A price: the first function gives the whole number, since the player agrees to it, the second one a short
// text for narrow places.
std::string GetPrice(std::int64_t amount);
std::string GetShortPrice(std::int64_t amount);
// The number in ten thousands ("1.5W") or hundred millions ("2.3E"), with so many decimals.
std::string GetNumString(std::int64_t number, int decimals);
// Stamina and its limit: "86/120".
std::string GetPhyPowerFormat(std::int64_t phyPower, std::int64_t limitPhyPower);
// The price of diamonds in money.
std::string GetDiamonToMoney(int diamondNum);

}  // namespace lordward::GameUtil
