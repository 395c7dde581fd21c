/*
 * Turns the bends of a road into closely set points. RoadPoints goes through the stretches in
 * order, and each adds its points to the same list, stopping short of its end. AddFlat and
 * AddSlanted may move the bend they lead to, so that the next stretch starts where the points
 * really stopped. This changes only RoadPoints' own copy of the bends.
 */
#include "tools/pvp/road_points.h"

#include <cmath>

#include "foundation/qz_debug.h"
#include "pvp/simulation/numbers.h"

namespace lordward {

namespace {

double GroundDistance(Vector3 a, Vector3 b) { return std::hypot(double(b.x) - a.x, double(b.z) - a.z); }

void AddPoints(std::vector<Vector3>& road, Vector3 from, Vector3 to, float spacing, int count) {
    // Also keeps a stretch of no length away from normalize, which has no direction to give for
    // it.
    if (count <= 0) return;
    const Vector3 direction = glm::normalize(to - from);
    for (int i = 0; i < count; ++i) {
        const Vector3 point = from + direction * (spacing * float(i));
        road.emplace_back(Round2(point.x), point.y, Round2(point.z));
    }
}

// The last point before a bend takes the bend's place, and the next stretch begins there; before the end the
// rest of the way is divided anew.
void AddSlanted(std::vector<Vector3>& road, Vector3 from, Vector3& to, float spacing, bool isLast) {
    constexpr double nearEnough = 0.01;
    // Rounded down: a length of 0.5 at a spacing of 0.14 gives 3 points, at 0, 0.14 and 0.28.
    const int count = int(GroundDistance(from, to) / spacing);
    Debug::Log("totalCount:" + std::to_string(count));
    AddPoints(road, from, to, spacing, count);
    // Happens when the road's first stretch is shorter than the spacing. The bend then moves back
    // to the start, and the point is taken out again below.
    if (road.empty()) road.push_back(from);
    if (GroundDistance(road.back(), to) > nearEnough) {
        if (!isLast) to = road.back();
        road.pop_back();
    }
    if (!isLast) return;
    const Vector3 end = road.empty() ? from : road.back();
    AddPoints(road, end, to, spacing, int(std::nearbyint(GroundDistance(end, to) / spacing)));
}

// The same for a stretch along the x axis.
void AddFlat(std::vector<Vector3>& road, Vector3 from, Vector3& to, float spacing, bool isLast) {
    constexpr float nearEnough = 0.02f, gap = 0.14f;
    const float side = to.x < from.x ? -1.0f : 1.0f;
    const int count = int(std::nearbyint(std::abs(to.x - from.x) / spacing));
    Debug::Log("totalCount:" + std::to_string(count));
    for (int i = 0; i < count; ++i) {
        road.emplace_back(Round2(from.x + side * spacing * float(i)), from.y, from.z);
    }
    if (isLast) return;
    if (road.empty()) {
        // Too short for a single point, so the next stretch starts from the same place.
        to = from;
    } else if (std::abs(road.back().x - to.x) > nearEnough) {
        // The bend goes one step past the last point: from 0 to 1 the points end at 0.84, and the
        // bend moves to 0.98.
        to = road.back() + Vector3(side * gap, 0, 0);
    }
}

}  // namespace

std::vector<Vector3> RoadPoints(std::vector<Vector3> bends, float spacing) {
    std::vector<Vector3> road;
    for (std::size_t i = 1; i < bends.size(); ++i) {
        // Chosen anew for each stretch, as the bend before it may just have moved: a stretch that
        // was flat in the input can be slanted by now.
        const auto add = bends[i - 1].z == bends[i].z ? AddFlat : AddSlanted;
        add(road, bends[i - 1], bends[i], spacing, i + 1 == bends.size());
    }
    // The last bend is never moved or rounded, so the road ends exactly there.
    if (bends.size() > 1) road.push_back(bends.back());
    return road;
}

}  // namespace lordward
