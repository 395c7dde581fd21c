/*
 * Turns world points into a rounded line on the canvas and draws it as a band or as dashes. The
 * constructor projects the points, drops repeats and lets AddCorner put a curve at each inner
 * corner. What results is a row of places, each with the canvas length of a world unit there, so
 * that widths follow the perspective. Fill and FillDashes only read this row, and take their
 * sideways direction from Side.
 */
#include "engine/stage/way.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/graphics/canvas.h"
#include "engine/stage/view.h"

namespace lordward {
namespace {

// How far before a corner the curve begins. A figure that walks to the corner itself still stays on the way.
constexpr float kBend = 1.9f;

Vector2 Direction(Vector2 from, Vector2 to) {
    const float length = glm::distance(from, to);
    return length > 0 ? (to - from) / length : Vector2(0);
}

void FillDisc(Canvas& canvas, Vector2 middle, float radius, const Color& color) {
    constexpr int count = 24;
    std::vector<Vector2> corners;
    for (int i = 0; i < count; ++i) {
        const float angle = glm::radians(360.0f / count * float(i));
        corners.push_back(middle + Vector2(std::cos(angle), std::sin(angle)) * radius);
    }
    canvas.FillPolygon({}, corners, color, color);
}

}  // namespace

Way::Way(const View& view, const std::vector<Vector3>& points) {
    std::vector<Place> corners;
    for (const Vector3& point : points) {
        const Vector2 at = view.Place(point);
        // Two points in one place have no direction between them, so the second is left out.
        if (!corners.empty() && glm::distance(corners.back().at, at) < 0.01f) continue;
        corners.push_back({at, glm::distance(at, view.Place(point + Vector3(1, 0, 0)))});
    }
    for (std::size_t i = 0; i < corners.size(); ++i) {
        if (i == 0 || i + 1 == corners.size()) {
            places_.push_back(corners[i]);
        } else {
            AddCorner(corners[i - 1], corners[i], corners[i + 1]);
        }
    }
}

void Way::AddCorner(const Place& before, const Place& corner, const Place& next) {
    constexpr int steps = 10;
    constexpr float roundness = 0.55f;  // of a curve that comes near a circle
    // At most half of each leg, so that the curves at its two ends can't overlap: with a unit of
    // 50 the bend would be 95, but a leg of 120 allows 60.
    const float bend = std::min({kBend * corner.unit, glm::distance(before.at, corner.at) / 2,
                                 glm::distance(corner.at, next.at) / 2});
    const Vector2 in = Direction(before.at, corner.at) * bend, out = Direction(corner.at, next.at) * bend;
    const Vector2 first = corner.at - in, last = corner.at + out;
    // The curve's ends lie on the legs, so their units are mixed in the same share: 60 along 120
    // is halfway between the two corners' units.
    const float share = bend / std::max(glm::distance(before.at, corner.at), 0.01f);
    const float nextShare = bend / std::max(glm::distance(corner.at, next.at), 0.01f);
    const float firstUnit = glm::mix(corner.unit, before.unit, share);
    const float lastUnit = glm::mix(corner.unit, next.unit, nextShare);
    for (int i = 0; i <= steps; ++i) {
        const float t = float(i) / steps, rest = 1 - t;
        // A cubic Bézier curve: t = 0 gives first, t = 1 gives last, and both inner points lie on
        // the legs toward the corner.
        const Vector2 at = first * rest * rest * rest + (first + in * roundness) * 3.0f * rest * rest * t +
                           (last - out * roundness) * 3.0f * rest * t * t + last * t * t * t;
        // Where two curves meet in the middle of a leg, the shared point is kept once.
        const bool isKnown = !places_.empty() && glm::distance(places_.back().at, at) < 0.01f;
        if (!isKnown) places_.push_back({at, glm::mix(firstUnit, lastUnit, t)});
    }
}

// The direction across the way, to its left.
Vector2 Way::Side(std::size_t place) const {
    const Vector2 along =
        Direction(places_[place > 0 ? place - 1 : 0].at, places_[std::min(place + 1, places_.size() - 1)].at);
    return {-along.y, along.x};
}

void Way::Fill(Canvas& canvas, float width, const Color& color) const {
    if (places_.size() < 2) return;
    for (const Place* end : {&places_.front(), &places_.back()}) {
        FillDisc(canvas, end->at, width * end->unit / 2, color);
    }
    // Two soft rims, and the way between them.
    constexpr float soft = 0.75f;
    std::vector<Vertex> vertices;
    std::vector<int> indices;
    for (std::size_t i = 0; i < places_.size(); ++i) {
        const Vector2 side = Side(i);
        const float half = width * places_[i].unit / 2;
        // Four points across: for a half width of 10 at -10.75, -9.25, 9.25 and 10.75. The outer
        // two are transparent, which softens the edges.
        for (float aside : {-half - soft, -half + soft, half - soft, half + soft}) {
            const bool isRim = std::abs(aside) > half;
            vertices.push_back({places_[i].at + side * aside, {}, isRim ? color.WithAlpha(0) : color});
        }
        if (i == 0) continue;
        // The first of the previous place's four points: 4 for i = 2. Three bands join points 4 to
        // 7 with 8 to 11, by two triangles each.
        const int last = int(i) * 4 - 4;
        for (int band = last; band < last + 3; ++band) {
            indices.insert(indices.end(), {band, band + 1, band + 5, band, band + 5, band + 4});
        }
    }
    canvas.DrawTriangles({}, vertices, indices);
}

void Way::FillDashes(Canvas& canvas, float length, float gap, float width, float aside,
                     const Color& color) const {
    float until = gap;  // the next dash begins
    for (std::size_t i = 1; i < places_.size(); ++i) {
        const Vector2 from = places_[i - 1].at, along = Direction(from, places_[i].at);
        const float unit = places_[i].unit, way = glm::distance(from, places_[i].at) / unit;
        const Vector2 shift = Side(i) * aside * unit;
        // Dashes 1 long with gaps of 0.5 begin at 0.5 on a leg of 2. The next would begin at 2.0,
        // so it is carried over and begins at 0 on the following leg.
        for (; until < way; until += length + gap) {
            const Vector2 start = from + along * until * unit + shift;
            canvas.DrawLine({}, start, start + along * length * unit, width * unit, color);
        }
        until -= way;
    }
}

}  // namespace lordward
