#pragma once

#include <string>

namespace lordward {

class PlatformUtility {
  public:
    // 32 random hexadecimal digits.
    static std::string GenerateGUID();
};

}  // namespace lordward
