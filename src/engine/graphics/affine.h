#pragma once

#include <cmath>
#include <glm/vec2.hpp>

namespace lordward {

// A 2×3 transform: where the axes and the origin of a drawing go. y points up; angles turn anticlockwise.
struct Affine {
    glm::vec2 x{1, 0}, y{0, 1}, origin{0, 0};

    static Affine Place(glm::vec2 position, float degrees = 0, glm::vec2 scale = {1, 1}) {
        if (degrees == 0) return {{scale.x, 0}, {0, scale.y}, position};
        float angle = degrees * 0.01745329252f, c = std::cos(angle), s = std::sin(angle);
        return {{c * scale.x, s * scale.x}, {-s * scale.y, c * scale.y}, position};
    }

    constexpr glm::vec2 operator*(glm::vec2 p) const { return x * p.x + y * p.y + origin; }
    // The transform that applies `inner` first.
    constexpr Affine operator*(const Affine& inner) const {
        return {x * inner.x.x + y * inner.x.y, x * inner.y.x + y * inner.y.y, *this * inner.origin};
    }
    // True when the drawing is only moved, apart from rounding.
    bool OnlyMoves() const {
        return std::abs(x.x - 1) + std::abs(x.y) + std::abs(y.x) + std::abs(y.y - 1) < 1e-4f;
    }
};

}  // namespace lordward
