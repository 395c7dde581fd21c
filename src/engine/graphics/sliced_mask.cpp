/*
 * Computes the masks pixel by pixel from the distance to the rim of a rounded box. Corner, Outset
 * and OutsetBelow give the picture's measures, and Draw relies on them as much as the code that
 * slices the result, so they must change together.
 */
#include "engine/graphics/sliced_mask.h"

#include <algorithm>
#include <cmath>

namespace lordward {
namespace {

// Distance from a point to the rim of a rounded box around the origin; negative inside.
float RimDistance(float x, float y, float halfWidth, float halfHeight, float radius) {
    float dx = std::abs(x) - halfWidth + radius, dy = std::abs(y) - halfHeight + radius;
    return std::min(std::max(dx, dy), 0.0f) + std::hypot(std::max(dx, 0.0f), std::max(dy, 0.0f)) - radius;
}

// Half covered right on the rim: a fade of 4 runs from 1 at two pixels inside to 0 at two pixels
// outside.
float Coverage(float distance, float fade = 1) { return std::clamp(0.5f - distance / fade, 0.0f, 1.0f); }

}  // namespace

int SlicedMask::Outset() const { return kind == Fill && width > 1 ? int(std::ceil(width / 2)) : 0; }

int SlicedMask::OutsetBelow() const { return kind == Edge ? int(std::ceil(width)) : Outset(); }

int SlicedMask::Corner() const {
    float inside = kind == Edge ? radius : std::max(radius, kind == Fill ? width / 2 : width);
    return int(std::ceil(inside + 0.5f)) + Outset();
}

Image SlicedMask::Draw() const {
    // The odd side leaves one middle column between the corners: a Fill with radius 6 and width 1
    // has corners of 7 pixels and a side of 15.
    int side = 2 * Corner() + 1, below = OutsetBelow() - Outset();
    Image image{side, side + below, std::vector<uint8_t>(size_t(side) * (side + below) * 4, 255)};
    float half = side / 2.0f - Outset();
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) {
            float px = x + 0.5f - side / 2.0f, py = y + 0.5f - side / 2.0f;
            float rim = RimDistance(px, py, half, half, radius), coverage = 0;
            if (kind == Fill) coverage = Coverage(rim, std::max(width, 1.0f));
            // What lies inside the outer rim, but not inside the same rim moved in by the width.
            if (kind == Ring) coverage = Coverage(rim) * (1 - Coverage(rim + width));
            // The edge reaches one pixel under the shape, so that nothing shines through between them.
            if (kind == Edge) {
                coverage =
                    Coverage(RimDistance(px, py - width, half, half, radius)) * (1 - Coverage(rim + 1));
            }
            image.At(x, y)[3] = uint8_t(std::lround(coverage * 255));
        }
    }
    return image;
}

}  // namespace lordward
