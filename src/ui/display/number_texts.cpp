/*
 * Shortens large numbers for display, with units that depend on the language. GetCustomUnit hands
 * Chinese to Current_CN and otherwise uses "M" and "B"; both cut the rest off through Whole.
 * GetNumString keeps decimals instead and does not look at the language.
 */
#include "ui/display/number_texts.h"

#include <cmath>

#include "config/global_config.h"
#include "config/language_manager.h"
#include "foundation/number_text.h"

namespace lordward::GameUtil {

namespace {

constexpr std::int64_t tenThousand = 10'000, million = 1'000'000, hundredMillion = 100'000'000,
                       billion = 1'000'000'000;

// Counts in single precision, as everywhere on the screen: 999,999,999 counts as 1,000,000,000.
std::string Whole(std::int64_t number, std::int64_t unit) {
    float units = std::floor(static_cast<float>(number) / static_cast<float>(unit));
    return std::to_string(static_cast<std::int64_t>(units));
}

std::string InUnits(std::int64_t number, std::int64_t unit, int decimals) {
    // Exact multiples lose their decimals: with one decimal, 20,000 gives "2" and 15,000 gives
    // "1.5".
    return FixedText(static_cast<float>(number) / static_cast<float>(unit),
                     number % unit == 0 ? 0 : decimals);
}

}  // namespace

std::string GetCustomUnit(std::int64_t number) {
    if (LanguageManager::GetInstance().IsChinese()) return Current_CN(number);
    // Both bounds are strict: 1,000,000 is written out in full, while 1,000,001 gives "1M".
    if (number > billion) return Whole(number, billion) + "B";
    if (number > million) return Whole(number, million) + "M";
    return std::to_string(number);
}

std::string Current_CN(std::int64_t number) {
    if (number >= billion) return Whole(number, hundredMillion) + "亿";
    // 99,999 is still written out, and 128,000 gives "12万".
    if (number >= 10 * tenThousand) return Whole(number, tenThousand) + "万";
    return std::to_string(number);
}

std::string GetPrice(std::int64_t amount) { return std::to_string(amount); }
std::string GetShortPrice(std::int64_t amount) { return GetCustomUnit(amount); }

std::string GetNumString(std::int64_t number, int decimals) {
    if (number >= hundredMillion) return InUnits(number, hundredMillion, decimals) + "E";
    if (number >= tenThousand) return InUnits(number, tenThousand, decimals) + "W";
    return std::to_string(number);
}

std::string GetPhyPowerFormat(std::int64_t phyPower, std::int64_t limitPhyPower) {
    return GetCustomUnit(phyPower) + "/" + GetCustomUnit(limitPhyPower);
}

std::string GetDiamonToMoney(int diamondNum) {
    std::int64_t diamonds = GlobalConfig::Instance().currencyToVip;
    // Also keeps the division below from dividing by zero.
    if (diamonds <= 0) diamonds = 2;
    // Rounds up: at 2 diamonds per unit, 5 diamonds cost (5 + 1) / 2 = 3.
    return std::to_string((diamondNum + diamonds - 1) / diamonds);
}

}  // namespace lordward::GameUtil
