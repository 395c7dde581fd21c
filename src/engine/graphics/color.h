#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace lordward {

// Red, green, blue and alpha, each from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // One colour tinted by another.
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr bool operator==(const Color&) const = default;
};

inline constexpr Color kWhite{1, 1, 1, 1};
inline constexpr Color kBlack{0, 0, 0, 1};

// `Rgb(0xf6c453)`.
constexpr Color Rgb(uint32_t rgb, float alpha = 1) {
    return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
}

constexpr Color Mix(const Color& from, const Color& to, float t) {
    return {from.r + (to.r - from.r) * t, from.g + (to.g - from.g) * t, from.b + (to.b - from.b) * t,
            from.a + (to.a - from.a) * t};
}

// "RRGGBB" or "RRGGBBAA" in either case, with or without a leading "#"; none for anything else.
std::optional<Color> ParseColor(std::string_view hex);

}  // namespace lordward
