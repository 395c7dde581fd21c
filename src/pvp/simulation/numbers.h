// Arithmetic that gives the same result on every machine. All of the computation is in single precision.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

#include "engine/core/math.h"

namespace lordward {

// Rounds to some decimals; a half goes to the even neighbour.
inline float RoundTo(float value, double unitsPerOne) {
    return static_cast<float>(std::nearbyint(double(value) * unitsPerOne) / unitsPerOne);
}
inline float Round2(float value) { return RoundTo(value, 100); }
inline float Round3(float value) { return RoundTo(value, 1000); }

// A limit that no fighter's health comes near.
constexpr float mostHealth = 1e15f;

// The value without its decimals, and within the limit.
inline std::int64_t Whole(float value) {
    return value == value ? static_cast<std::int64_t>(std::clamp(value, -mostHealth, mostHealth)) : 0;
}

inline std::int64_t Sum(std::int64_t a, std::int64_t b) {
    constexpr std::int64_t most = std::numeric_limits<std::int64_t>::max() / 2;
    return std::clamp(a, -most, most) + std::clamp(b, -most, most);
}

inline float Distance(Vector3 a, Vector3 b) {
    const float x = a.x - b.x, y = a.y - b.y, z = a.z - b.z;
    return std::sqrt(x * x + y * y + z * z);
}

}  // namespace lordward
