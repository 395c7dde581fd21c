/*
 * Turns six or eight hex digits into a colour by reading them as one number.
 */
#include "engine/graphics/color.h"

#include <charconv>

namespace lordward {

std::optional<Color> ParseColor(std::string_view hex) {
    if (hex.starts_with('#')) hex.remove_prefix(1);
    if (hex.size() != 6 && hex.size() != 8) return std::nullopt;

    uint32_t value = 0;
    auto [end, error] = std::from_chars(hex.data(), hex.data() + hex.size(), value, 16);
    if (error != std::errc() || end != hex.data() + hex.size()) return std::nullopt;

    if (hex.size() == 6) return Rgb(value);
    // 0xF6C45380 gives Rgb(0xF6C453) with an alpha of 128 / 255, about 0.5.
    return Rgb(value >> 8, float(value & 255) / 255);
}

}  // namespace lordward
