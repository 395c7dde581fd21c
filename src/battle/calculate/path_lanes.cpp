// The lanes beside a path.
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

}  // namespace

bool CalculateManager::IsIntersection(Vector3 a, Vector3 b, Vector3 c, Vector3 d) {
    return IsLeft(d - c, a - c) != IsLeft(d - c, b - c) && IsLeft(b - a, c - a) != IsLeft(b - a, d - a);
}

std::array<CalculateManager::Path, 3> CalculateManager::GetPathNodeList(const Path& path) {
    constexpr float endOffset = 0.7f, cornerOffset = 0.5f;
    const std::size_t count = path.size();
    const bool isLoop = !BattleMode::Current().MonstersReachGoal();
    std::size_t loopStart = 0;
    Path up, down;
    for (std::size_t i = 0; i < count; ++i) {
        const bool isLast = i + 1 == count;
        if (isLoop && !isLast && path[i] == path.back()) loopStart = i;
        if (isLoop && isLast && i > 0) {
            // The side lanes close where the path does.
            up.push_back(up[loopStart]);
            down.push_back(down[loopStart]);
        } else if (i == 0 || isLast) {
            up.push_back(path[i] + Vector3(0, 0, endOffset));
            down.push_back(path[i] - Vector3(0, 0, endOffset));
        } else {
            const Vector3 aside =
                Direction(Vector3(0), Direction(path[i], path[i - 1]) + Direction(path[i], path[i + 1]));
            Vector3 upPoint = path[i] + aside * cornerOffset;
            Vector3 downPoint = path[i] - aside * cornerOffset;
            // Each lane stays on its side around the corners.
            if (IsIntersection(up[i - 1], upPoint, down[i - 1], downPoint)) std::swap(upPoint, downPoint);
            up.push_back(upPoint);
            down.push_back(downPoint);
        }
    }
    return {path, up, down};
}

}  // namespace lordward
