// Which units stand in an area.
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "config/global_config.h"

namespace lordward {
namespace {

bool IsAtHeight(float a, float b) { return std::abs(a - b) <= GlobalConfig::Instance().pveAttackRangeHeight; }

const AgentManager::AgentList& Units(int agentType) {
    return BattleManager::Instance().agentManager->GetAgentList(agentType);
}

// Twice the area of a triangle on the ground; its sign tells on which side the last corner lies.
float Cross(Vector3 a, Vector3 b, Vector3 corner) {
    // Heights are ignored. With a at (0, 0) and b at (1, 0) in x and z, a corner at (0, 1) gives
    // 1, one at (0, -1) gives -1, and one on the line gives 0.
    return (a.x - corner.x) * (b.z - corner.z) - (b.x - corner.x) * (a.z - corner.z);
}

// Ahead, and no further aside than half the angle; exactly at the apex counts too.
bool IsInSector(Vector3 way, Vector3 forward, float radius, float angle) {
    // The apex is dealt with before the division by the distance. forward must have length 1, or
    // the dot product is no cosine. Rounding can lift it a little above 1, where acos has no
    // answer, hence the min. The 0.01 degrees keep units on the very edge inside: with an angle of
    // 90, a unit at 45 degrees counts. As nothing behind is taken, angles above 180 widen the
    // sector no further.
    const float distance = glm::length(way);
    if (distance > radius) return false;
    if (distance == 0) return true;
    const float ahead = glm::dot(forward, way / distance);
    return ahead >= 0 && glm::degrees(std::acos(std::min(ahead, 1.0f))) <= angle * 0.5f + 0.01f;
}

}  // namespace

CalculateManager::Gpids CalculateManager::CalculateRoundessEnemy(int agentType, Vector3 center, float radius,
                                                                 const Gpids& without) {
    Gpids found;
    for (const auto& agent : Units(agentType)) {
        const Vector3 place = agent->obj->Position();
        // The distance includes the difference in height, so a unit above or below the centre uses
        // up part of the radius.
        if (glm::distance(place, center) > radius || !IsAtHeight(place.y, center.y)) continue;
        if (std::ranges::find(without, agent->gpid) == without.end()) found.push_back(agent->gpid);
    }
    return found;
}

// The pointers still belong to the agent list, so they hold only as long as the units do. A unit
// exactly on the rim is left out.
std::vector<Agents*> CalculateManager::CalculateRoundessEnemyAgents(int agentType, Vector3 center,
                                                                    float radius) {
    std::vector<Agents*> found;
    for (const auto& agent : Units(agentType)) {
        const Vector3 place = agent->obj->Position();
        if (glm::distance(place, center) < radius && IsAtHeight(place.y, center.y))
            found.push_back(agent.get());
    }
    return found;
}

CalculateManager::Gpids CalculateManager::DoCollect(const Agents* caster, Vector3 forward, Vector3 position,
                                                    Quaternion rotation, int formType, Vector2 size,
                                                    Vector3 offset) {
    Gpids found;
    // The caster is only asked for here; place and direction come from the other arguments. Any
    // other shape finds nobody.
    if (!caster || (formType != FormType::RECTANGLE && formType != FormType::SECTOR)) return found;
    const Vector3 right = rotation * Vector3(1, 0, 0);
    // The offset moves the start by x to the right, y upwards and z ahead.
    const Vector3 start = position + forward * offset.z + right * offset.x + Vector3(0, offset.y, 0);
    // For a rectangle size.x is the length and size.y the full width, so half of it lies on either
    // side of the start. A sector uses neither this nor the length.
    const Vector3 half = right * (size.y * 0.5f);
    const Vector3 length = rotation * Vector3(0, 0, 1) * size.x;

    for (const auto& monster : Units(AgentType::MONSTER)) {
        const Vector3 place = monster->obj->Position();
        if (!IsAtHeight(place.y, start.y)) continue;
        // A monster is lifted or lowered to the start's height for the sector, so only the
        // distance on the ground counts there; the rectangle test ignores height by itself.
        const bool isInside =
            formType == FormType::SECTOR
                ? IsInSector(Vector3(place.x, start.y, place.z) - start, forward, size.x, size.y)
                : IsInRect(place, start - half + length, start + half + length, start + half, start - half);
        if (isInside) found.push_back(monster->gpid);
    }
    return found;
}

bool CalculateManager::IsInRect(Vector3 point, Vector3 leftEnd, Vector3 rightEnd, Vector3 right,
                                Vector3 left) {
    // Between two opposite edges, both followed in the same direction, the point lies on different
    // sides, so the product is negative; on an edge it is 0 and still counts. Outside, both signs
    // agree. For edges at x = -1 and x = 1, a point at 1.01 is on the same side of both and is
    // out. The corners must therefore be passed in their named places.
    return Cross(leftEnd, rightEnd, point) * Cross(left, right, point) <= 0 &&
           Cross(right, rightEnd, point) * Cross(left, leftEnd, point) <= 0;
}

}  // namespace lordward
