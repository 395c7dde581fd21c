// The lanes beside a path.
#include <algorithm>
#include <glm/geometric.hpp>

#include "battle/calculate/calculate_manager.h"
#include "battle/modes/battle_mode.h"

namespace lordward {
namespace {

// On which side of one way the other one points.
bool IsLeft(Vector3 u, Vector3 v) { return u.z * v.x - u.x * v.z >= 0; }

Vector3 Direction(Vector3 from, Vector3 to) {
    const Vector3 way = to - from;
    const float length = glm::length(way);
    return length < 1e-5f ? Vector3(0) : way / length;
}

constexpr Vector3 atEnds{0, 0, 0.7f};

// How far aside the lanes are at a corner.
Vector3 IntoCorner(Vector3 before, Vector3 corner, Vector3 after) {
    constexpr float offset = 0.5f;
    return Direction(Vector3(0), Direction(corner, before) + Direction(corner, after)) * offset;
}

}  // namespace

bool CalculateManager::IsIntersection(Vector3 a, Vector3 b, Vector3 c, Vector3 d) {
    return IsLeft(d - c, a - c) != IsLeft(d - c, b - c) && IsLeft(b - a, c - a) != IsLeft(b - a, d - a);
}

std::array<CalculateManager::Path, 3> CalculateManager::GetPathNodeList(const Path& path) {
    Path up, down;
    for (std::size_t i = 0; i < path.size(); ++i) {
        const bool isCorner = i > 0 && i + 1 < path.size();
        const Vector3 aside = isCorner ? IntoCorner(path[i - 1], path[i], path[i + 1]) : atEnds;
        Vector3 upPoint = path[i] + aside, downPoint = path[i] - aside;
        // Each lane stays on its side around the corners.
        if (isCorner && IsIntersection(up.back(), upPoint, down.back(), downPoint)) {
            std::swap(upPoint, downPoint);
        }
        up.push_back(upPoint);
        down.push_back(downPoint);
    }
    // Where monsters walk in a circle, the side lanes close where the path does.
    if (!BattleMode::Current().MonstersReachGoal() && path.size() > 1) {
        const auto before = std::find(path.rbegin() + 1, path.rend(), path.back());
        const auto closing = before == path.rend() ? 0 : std::size_t(path.rend() - before) - 1;
        up.back() = up[closing];
        down.back() = down[closing];
    }
    return {path, up, down};
}

}  // namespace lordward
