// Large numbers in short.
#pragma once

#include <cstdint>
#include <string>

namespace lordward::GameUtil {

// "3M", "2B"; in Chinese "12万".
std::string GetCustomUnit(std::int64_t number);
std::string Current_CN(std::int64_t number);
// What something costs: in full, since the player agrees to it, and for narrow places in short.
std::string GetPrice(std::int64_t amount);
std::string GetShortPrice(std::int64_t amount);
// "1.5W" and "2.3E" with so many decimals, for ten thousands and hundred millions.
std::string GetNumString(std::int64_t number, int decimals);
// Stamina and its limit: "86/120".
std::string GetPhyPowerFormat(std::int64_t phyPower, std::int64_t limitPhyPower);
// The price of diamonds in money.
std::string GetDiamonToMoney(int diamondNum);

}  // namespace lordward::GameUtil
