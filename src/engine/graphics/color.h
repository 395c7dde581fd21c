#pragma once

#include <cstdint>

namespace lordward {

struct Color {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;
    bool operator==(const Color&) const = default;
};

}  // namespace lordward
