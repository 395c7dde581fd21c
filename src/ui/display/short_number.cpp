/*
 * Adds a "k" step from 100,000 up to a million for languages other than Chinese, and leaves the
 * rest to GetCustomUnit.
 */
#include "ui/display/short_number.h"

#include "config/language_manager.h"
#include "ui/display/number_texts.h"

namespace lordward::GameUtil {

std::string GetShortNumber(std::int64_t number) {
    constexpr std::int64_t thousand = 1000, shortest = 100 * thousand, million = thousand * thousand;
    const bool isShortened = number >= shortest && number < million;
    if (!isShortened || LanguageManager::GetInstance().IsChinese()) return GetCustomUnit(number);
    // The remainder is dropped: 999,999 gives "999k".
    return std::to_string(number / thousand) + "k";
}

}  // namespace lordward::GameUtil
