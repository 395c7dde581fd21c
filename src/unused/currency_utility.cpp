/*
 * Shortens amounts by dividing them and adding a letter for the unit.
 */
#include "unused/currency_utility.h"

#include "foundation/text_format.h"

namespace lordward {

std::string CurrencyUtility::CutDownNum(int val) {
    // 999999 still gets a "k", 1000000 is the first with an "m". Negative amounts are below 1000
    // and stay whole.
    if (val > 999999) return CutDownNumByM(val);
    return val < 1000 ? std::to_string(val) : CutDownNumByK(val);
}

std::string CurrencyUtility::CutDownNumByK(int val) {
    return FormatText("{0}k", static_cast<float>(val) / 1000);
}

std::string CurrencyUtility::CutDownNumByM(int val) {
    return FormatText("{0}m", static_cast<float>(val) / 1000 / 1000);
}

std::string CurrencyUtility::CutDownNumByW(int val) {
    return FormatText("{0}w", static_cast<float>(val) / 10000);
}

std::string CurrencyUtility::CutDownNumIntByK(std::int64_t val) {
    // The division drops the rest: 123999 gives "123k".
    return val < 100000 ? std::to_string(val) : FormatText("{0}k", val / 1000);
}

std::string CurrencyUtility::GetCommaNum(std::int64_t val) { return FormatText("{0:N0}", val); }

}  // namespace lordward
