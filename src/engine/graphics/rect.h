#pragma once

#include <algorithm>
#include <glm/vec2.hpp>

namespace lordward {

// An upright rectangle; y points up, so `min` is its lower left corner.
struct Rect {
    glm::vec2 min{0, 0}, max{0, 0};

    static constexpr Rect Centered(glm::vec2 center, glm::vec2 size) {
        return {center - size * 0.5f, center + size * 0.5f};
    }

    constexpr glm::vec2 Size() const { return max - min; }
    constexpr glm::vec2 Center() const { return (min + max) * 0.5f; }
    constexpr float Width() const { return max.x - min.x; }
    constexpr float Height() const { return max.y - min.y; }
    constexpr bool IsEmpty() const { return max.x <= min.x || max.y <= min.y; }
    constexpr bool Contains(glm::vec2 p) const {
        return p.x >= min.x && p.x < max.x && p.y >= min.y && p.y < max.y;
    }
    constexpr bool operator==(const Rect&) const = default;

    // The common part; empty when there is none.
    constexpr Rect Intersect(const Rect& o) const {
        return {{std::max(min.x, o.min.x), std::max(min.y, o.min.y)},
                {std::min(max.x, o.max.x), std::min(max.y, o.max.y)}};
    }
    // Larger by `amount` on each side; smaller when negative.
    constexpr Rect Grow(float amount) const { return {min - amount, max + amount}; }
};

}  // namespace lordward
