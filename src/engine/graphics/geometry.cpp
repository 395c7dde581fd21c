/*
 * Collects triangles for SDL and does the polygon work that comes before them: cutting,
 * triangulating and moving outlines. A batch gathers corners until the texture changes or Flush is
 * called, so the last triangles appear only after a Flush. When parts are set, triangles go to
 * them at once and the batch stays empty. FillRegion describes the visible share of a picture by
 * half planes and cuts convex shapes against them one after another.
 */
#include "engine/graphics/geometry.h"

#include <glm/geometric.hpp>
#include <numeric>

namespace lordward {
namespace {

constexpr float kFullTurn = 6.2831853f;

// Positive when `b` points clockwise from `a` on the screen, where y runs down.
float Cross(glm::vec2 a, glm::vec2 b) { return a.x * b.y - a.y * b.x; }

float SignedArea(std::span<const glm::vec2> corners) {
    float area = 0;
    // Each side adds twice the area of its triangle with the origin. The sum is positive for
    // corners in clockwise order on the screen: the unit square (0,0), (1,0), (1,1), (0,1) gives 2
    // / 2 = 1.
    for (size_t i = 0; i < corners.size(); ++i) area += Cross(corners[i], corners[(i + 1) % corners.size()]);
    return area / 2;
}

}  // namespace

SDL_Vertex Mix(const SDL_Vertex& a, const SDL_Vertex& b, float t) {
    auto mix = [t](auto from, auto to) { return from + (to - from) * t; };
    // The half rounds to the nearest byte, as the conversion cuts off: 10 to 20 at 0.25 is 12.5
    // and becomes 13.
    auto mixByte = [t](uint8_t from, uint8_t to) { return uint8_t(from + (to - from) * t + 0.5f); };
    return {{mix(a.position.x, b.position.x), mix(a.position.y, b.position.y)},
            {mixByte(a.color.r, b.color.r), mixByte(a.color.g, b.color.g), mixByte(a.color.b, b.color.b),
             mixByte(a.color.a, b.color.a)},
            {mix(a.tex_coord.x, b.tex_coord.x), mix(a.tex_coord.y, b.tex_coord.y)}};
}

TriangleBatch::TriangleBatch(SDL_Renderer* renderer) : renderer_(renderer) {
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
}

void TriangleBatch::Use(SDL_Texture* texture) {
    // The gathered corners belong to the old texture and must be drawn before it is replaced.
    if (texture != texture_) Flush();
    texture_ = texture;
}

void TriangleBatch::AddConvex(SDL_Texture* texture, std::span<const SDL_Vertex> corners) {
    convex_.clear();
    // A fan around the first corner: four corners give 0 1 2 and 0 2 3. It covers the area exactly
    // only if that is convex.
    for (int i = 2; i < int(corners.size()); ++i) convex_.insert(convex_.end(), {0, i - 1, i});
    AddTriangles(texture, corners, convex_);
}

void TriangleBatch::AddTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> corners,
                                 std::span<const int> indices) {
    if (parts_) return parts_->Triangles(texture, corners, indices);
    Use(texture);
    int first = int(corners_.size());
    corners_.insert(corners_.end(), corners.begin(), corners.end());
    // The caller's indices count from its own first corner. With 4 corners already gathered, its
    // index 2 becomes 6.
    for (int index : indices) indices_.push_back(first + index);
}

void TriangleBatch::Flush() {
    if (indices_.empty()) return;
    SDL_RenderGeometry(renderer_, texture_, corners_.data(), int(corners_.size()), indices_.data(),
                       int(indices_.size()));
    corners_.clear();
    indices_.clear();
}

FillRegion::FillRegion(const PictureStyle& style, const Rect& area) {
    float fill = std::clamp(style.fill, 0.0f, 1.0f);
    // No regions means that Cut passes everything on whole.
    if (fill == 1) return;
    // The filled part ends between whole pixels.
    if (style.fillMethod == FillMethod::Horizontal) {
        float edge = std::round(area.min.x + area.Width() * fill);
        regions_.push_back({Line{{1, 0}, edge}});
    } else if (style.fillMethod == FillMethod::Vertical) {
        // Fills from the bottom: for a height of 100 from y = 0 and a fill of 0.25 the edge is 75,
        // and the negated normal and limit keep y >= 75.
        float edge = std::round(area.min.y + area.Height() * (1 - fill));
        regions_.push_back({Line{{0, -1}, -edge}});
    } else {
        glm::vec2 center = glm::round(area.Center());
        AddSector(center, 0, std::min(fill, 0.5f) * kFullTurn);
        // A sector of more than half a turn isn't convex and can't be an intersection of half
        // planes, so the rest becomes a second region.
        if (fill > 0.5f) AddSector(center, 0.5f * kFullTurn, fill * kFullTurn);
    }
}

// Angles run clockwise from the top and span half a turn at most.
void FillRegion::AddSector(glm::vec2 center, float from, float to) {
    // The first line drops what comes before `from`, the second what comes after `to`. From 0 to a
    // quarter turn the normals are (-1, 0) and (0, 1), which leaves the part to the right of and
    // above the centre.
    glm::vec2 before(-std::cos(from), -std::sin(from)), after(std::cos(to), std::sin(to));
    regions_.push_back({{before, glm::dot(before, center)}, {after, glm::dot(after, center)}});
}

std::vector<SDL_Vertex> FillRegion::CutAt(const Line& line, std::span<const SDL_Vertex> corners) {
    // Corners on the line must not be doubled by rounding.
    auto beyond = [&](const SDL_Vertex& v) {
        float distance = v.position.x * line.normal.x + v.position.y * line.normal.y - line.limit;
        return std::abs(distance) < 0.01f ? 0 : distance;
    };
    std::vector<SDL_Vertex> inside;
    for (size_t i = 0; i < corners.size(); ++i) {
        const SDL_Vertex &a = corners[i], &b = corners[(i + 1) % corners.size()];
        float da = beyond(a), db = beyond(b);
        if (da <= 0) inside.push_back(a);
        // A crossing is added only between corners strictly on opposite sides; a corner on the
        // line is kept by itself. Distances of -1 and 3 put it at -1 / -4 = 0.25 of the way.
        if ((da < 0 && db > 0) || (da > 0 && db < 0)) inside.push_back(Mix(a, b, da / (da - db)));
    }
    return inside;
}

std::vector<int> Triangulate(std::span<const glm::vec2> corners) {
    std::vector<int> left(corners.size()), triangles;
    std::iota(left.begin(), left.end(), 0);
    // Multiplying by this lets the same tests serve corners in either order.
    float turn = SignedArea(corners) < 0 ? -1 : 1;

    auto isEar = [&](int a, int b, int c) {
        glm::vec2 pa = corners[a], pb = corners[b], pc = corners[c];
        // A flat or inward corner is no ear, and neither is one whose triangle holds another
        // remaining corner, even on its edge.
        if (Cross(pb - pa, pc - pa) * turn <= 0) return false;
        return std::none_of(left.begin(), left.end(), [&](int i) {
            if (i == a || i == b || i == c) return false;
            glm::vec2 p = corners[i];
            return Cross(pb - pa, p - pa) * turn >= 0 && Cross(pc - pb, p - pb) * turn >= 0 &&
                   Cross(pa - pc, p - pc) * turn >= 0;
        });
    };
    size_t tried = 0, i = 0;
    // `tried` counts failures since the last ear. After a whole round without one the loop gives
    // up, so crossing sides can't keep it running; the triangles found so far are returned.
    while (left.size() > 2 && tried <= left.size()) {
        size_t count = left.size();
        int a = left[i % count], b = left[(i + 1) % count], c = left[(i + 2) % count];
        if (isEar(a, b, c)) {
            triangles.insert(triangles.end(), {a, b, c});
            // Cutting off the ear removes its tip `b`; the polygon that is left has one corner
            // less.
            left.erase(left.begin() + ptrdiff_t((i + 1) % count));
            tried = 0;
        } else {
            ++tried, ++i;
        }
    }
    return triangles;
}

std::vector<glm::vec2> Offset(std::span<const glm::vec2> corners, float distance) {
    // The normals below point outwards for clockwise corners, so the other order needs the
    // opposite sign.
    if (SignedArea(corners) < 0) distance = -distance;
    std::vector<glm::vec2> moved;
    size_t count = corners.size();
    for (size_t i = 0; i < count; ++i) {
        auto normal = [&](glm::vec2 from, glm::vec2 to) {
            glm::vec2 side = to - from;
            float length = glm::length(side);
            // Doubled corners have a side without length, which gets no normal instead of a
            // division by zero.
            return length > 0 ? glm::vec2(side.y, -side.x) / length : glm::vec2(0, 0);
        };
        glm::vec2 before = normal(corners[(i + count - 1) % count], corners[i]);
        // Dividing the sum of both normals by half its squared length moves each side by exactly
        // `distance`: at a right angle the sum (1, -1) has the square 2, so the corner moves by
        // (distance, -distance).
        glm::vec2 sum = before + normal(corners[i], corners[(i + 1) % count]);
        // Long spikes at sharp corners are cut short.
        moved.push_back(corners[i] + sum * (distance / std::max(glm::dot(sum, sum) / 2, 0.5f)));
    }
    return moved;
}

}  // namespace lordward
