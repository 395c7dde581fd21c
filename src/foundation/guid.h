#pragma once

#include <string>

namespace lordward {

// 32 random hexadecimal digits.
std::string NewGuid();

}  // namespace lordward
