/*
 * Rewrites triangles so that SDL's software renderer shows them properly. Set passes untextured
 * triangles and plain copies through with their corners and indices as they are. Otherwise it
 * gives each triangle its own three corners, cuts all of them until none is too large, and then
 * widens what they show by one pixel. The nudge comes last and applies to whatever has a texture.
 * The results stay in the object until the next Set.
 */
#include "engine/graphics/software_triangles.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

#include "engine/graphics/geometry.h"

namespace lordward {
namespace {

// Rounding must not lead to the pixel before.
constexpr float kNudge = 0.05f;

// Sizes in pixels come from texture coordinates times the texture's size, so they are rarely
// exactly equal.
bool IsSame(float a, float b) { return std::abs(a - b) < 0.01f; }

// An upright rectangle of one colour that keeps its size. SDL copies it, which is fast and exact.
bool IsCopy(std::span<const SDL_Vertex> corners, float width, float height) {
    if (corners.size() != 4) return false;
    const SDL_Vertex &a = corners[0], &b = corners[1], &c = corners[2], &d = corners[3];
    const auto hasColor = [&](const SDL_Vertex& corner) {
        return std::equal(&corner.color.r, &corner.color.a + 1, &a.color.r);
    };
    // The corners must go around the rectangle, with a and c opposite each other. Mirrored
    // pictures pass too, as only the sizes are compared.
    return a.position.y == b.position.y && b.position.x == c.position.x && c.position.y == d.position.y &&
           std::ranges::all_of(corners, hasColor) &&
           IsSame(std::abs(c.tex_coord.x - a.tex_coord.x) * width, std::abs(c.position.x - a.position.x)) &&
           IsSame(std::abs(c.tex_coord.y - a.tex_coord.y) * height, std::abs(c.position.y - a.position.y));
}

}  // namespace

void SoftwareTriangles::Set(SDL_Texture* texture, std::span<const SDL_Vertex> corners,
                            std::span<const int> indices) {
    int width = 0, height = 0;
    if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    width_ = float(width);
    height_ = float(height);
    if (!texture || IsCopy(corners, width_, height_)) {
        corners_.assign(corners.begin(), corners.end());
        indices_.assign(indices.begin(), indices.end());
    } else {
        // Triangles that share no corners SDL never takes for a rectangle.
        corners_.clear();
        for (int index : indices) corners_.push_back(corners[std::size_t(index)]);
        while (AreTooLarge()) CutInFour();
        ShowLast(&SDL_FPoint::x, width_);
        ShowLast(&SDL_FPoint::y, height_);
        indices_.resize(corners_.size());
        std::iota(indices_.begin(), indices_.end(), 0);
    }
    if (!texture) return;
    for (SDL_Vertex& corner : corners_) {
        corner.tex_coord.x += kNudge / width_;
        corner.tex_coord.y += kNudge / height_;
    }
}

// SDL multiplies the area, in quarters of a pixel, by the place of the last corner in the texture, in 32
// bits.
bool SoftwareTriangles::AreTooLarge() const {
    for (std::size_t i = 0; i < corners_.size(); i += 3) {
        const SDL_FPoint a = corners_[i].position, b = corners_[i + 1].position, c = corners_[i + 2].position;
        // The cross product is twice the triangle's area. With legs of 1000 pixels and the last
        // corner at 1000 in the texture this gives 4e9, which is too much; one cut brings it down
        // to 1e9. The limit lies just below the largest signed 32-bit number.
        const float area = std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x));
        const SDL_FPoint last = corners_[i + 2].tex_coord;
        if (area * 4 * std::max(last.x * width_, last.y * height_) > 2e9f) return true;
    }
    return false;
}

// All of them, so that neighbours still meet.
void SoftwareTriangles::CutInFour() {
    // Swapping keeps the memory of both vectors for the next round.
    std::swap(corners_, larger_);
    corners_.clear();
    for (std::size_t i = 0; i < larger_.size(); i += 3) {
        const SDL_Vertex &a = larger_[i], &b = larger_[i + 1], &c = larger_[i + 2];
        const SDL_Vertex ab = Mix(a, b, 0.5f), bc = Mix(b, c, 0.5f), ca = Mix(c, a, 0.5f);
        // One triangle at each corner and one in the middle, all in the winding of the original.
        corners_.insert(corners_.end(), {a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca});
    }
}

// Moves the corners at the far side of each triangle one pixel on, along one axis. In a texture 64
// pixels wide, 0 to 32 becomes 0 to 33, while a corner at 64 stops 0.05 before the end, which the
// nudge in Set then makes up for.
void SoftwareTriangles::ShowLast(float SDL_FPoint::*side, float pixels) {
    for (std::size_t i = 0; i < corners_.size(); i += 3) {
        const auto at = [&](std::size_t corner) -> float& { return corners_[i + corner].tex_coord.*side; };
        const auto pixel = [&](std::size_t corner) { return int(at(corner) * pixels + kNudge); };
        const auto [first, last] = std::minmax({pixel(0), pixel(1), pixel(2)});
        // A triangle that shows a single row or column stays as it is; there is no far side to
        // tell apart.
        for (std::size_t corner = 0; corner < 3 && first < last; ++corner) {
            if (pixel(corner) == last) at(corner) = std::min(at(corner) + 1 / pixels, 1 - kNudge / pixels);
        }
    }
}

}  // namespace lordward
