#pragma once

#include <cstdint>
#include <string>

namespace lordward::GameUtil {

// A short text for narrow places such as the corner of an icon: 128400 is 128k.
std::string GetShortNumber(std::int64_t number);

}  // namespace lordward::GameUtil
