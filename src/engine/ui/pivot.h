// The point of a widget that its object stands on.
#pragma once

#include <span>
#include <string_view>

#include "engine/core/math.h"

namespace lordward {

enum class Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

inline constexpr std::string_view pivotNames[] = {
    "top-left", "top", "top-right", "left", "center", "right", "bottom-left", "bottom", "bottom-right"};
constexpr std::span<const std::string_view> NamesOf(Pivot) { return pivotNames; }

// A pivot as a point: from (0, 0) at the lower left corner to (1, 1) at the upper right one.
inline Vector2 PartOf(Pivot pivot) {
    int number = static_cast<int>(pivot);
    return {static_cast<float>(number % 3) / 2, 1 - static_cast<float>(number / 3) / 2};
}

}  // namespace lordward
