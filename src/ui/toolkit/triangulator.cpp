/*
 * Cuts a polygon into triangles by clipping ears. Triangulate keeps a list of the corners that are
 * left, walks around it and asks IsEar whether three neighbours can be cut off; each cut removes
 * the middle one, until two are left.
 */
#include "ui/toolkit/triangulator.h"

#include <algorithm>
#include <limits>
#include <numeric>
#include <utility>

namespace lordward {

namespace {

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

bool Contains(Vector2 a, Vector2 b, Vector2 c, Vector2 point) {
    return Cross(b - a, point - a) >= 0 && Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0;
}

float SignedArea(const std::vector<Vector2>& points) {
    float area = 0;
    // Starting from the last point includes the side that closes the polygon. The list must not be
    // empty, which Triangulate checks first.
    Vector2 last = points.back();
    for (Vector2 point : points) area += Cross(std::exchange(last, point), point) / 2;
    return area;
}

}  // namespace

bool Triangulator::IsEar(const std::vector<int>& corners, std::size_t u, std::size_t v, std::size_t w) const {
    auto at = [&](std::size_t corner) { return m_points_[static_cast<std::size_t>(corners[corner])]; };
    Vector2 a = at(u), b = at(v), c = at(w);
    // A straight or inward corner is no ear: its cross product isn't positive, given the turning
    // direction that Triangulate sets up.
    if (Cross(b - a, c - a) < std::numeric_limits<float>::denorm_min()) return false;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        if (i != u && i != v && i != w && Contains(a, b, c, at(i))) return false;
    }
    return true;
}

std::vector<int> Triangulator::Triangulate() const {
    if (m_points_.size() < 3) return {};
    std::vector<int> corners(m_points_.size()), triangles;
    std::iota(corners.begin(), corners.end(), 0);
    // IsEar needs corners whose signed area is positive, so a polygon that turns the other way is
    // walked backwards.
    if (SignedArea(m_points_) <= 0) std::reverse(corners.begin(), corners.end());

    std::size_t v = corners.size() - 1;
    for (std::size_t attempts = 2 * corners.size(); corners.size() > 2; --attempts) {
        if (attempts == 0) return triangles;
        // After a cut v can be past the end of the shortened list, so it wraps to 0 here.
        std::size_t count = corners.size(), u = v >= count ? 0 : v;
        v = u + 1 >= count ? 0 : u + 1;
        std::size_t w = v + 1 >= count ? 0 : v + 1;
        if (!IsEar(corners, u, v, w)) continue;
        triangles.insert(triangles.end(), {corners[u], corners[v], corners[w]});
        corners.erase(corners.begin() + static_cast<std::ptrdiff_t>(v));
        // Two full rounds without an ear end the search with the triangles found so far. The 1
        // makes up for the loop's own decrement: with 4 corners left, 9 becomes 8.
        attempts = 2 * corners.size() + 1;
    }
    std::reverse(triangles.begin(), triangles.end());
    return triangles;
}

}  // namespace lordward
