/*
 * Converts between angles in degrees and rotations, builds a rotation from a direction, and moves
 * points. ToEuler undoes the order of turns that FromEuler applies, so the two must change
 * together.
 */
#include "engine/core/math.h"

#include <cmath>
#include <glm/geometric.hpp>

namespace lordward {
namespace {

float Turn(double radians) {
    // fmod keeps the sign, so negative angles are lifted by a full turn: -90 becomes 270.
    const float degrees = float(std::fmod(glm::degrees(radians), 360.0));
    return degrees < 0 ? degrees + 360.0f : degrees;
}

}  // namespace

Quaternion FromEuler(Vector3 degrees) {
    Vector3 angles = glm::radians(degrees);
    return glm::angleAxis(angles.y, Vector3(0, 1, 0)) * glm::angleAxis(angles.x, Vector3(1, 0, 0)) *
           glm::angleAxis(angles.z, Vector3(0, 0, 1));
}

Vector3 ToEuler(const Quaternion& rotation) {
    // Columns are the turned axes; m[2] is forward. Systems differ in how they round the angles of floats.
    const glm::dmat3 m = glm::mat3_cast(glm::normalize(glm::dquat(rotation)));
    // Rounding can push the value slightly past 1, where asin would give NaN.
    const double sinPitch = glm::clamp(-m[2].y, -1.0, 1.0);
    // Within about a quarter of a degree of straight up or down, yaw and roll turn about nearly
    // the same axis. The whole turn is then given as yaw, with a roll of 0.
    if (std::abs(sinPitch) > 0.99999) {
        return {Turn(std::asin(sinPitch)), Turn(std::atan2(-m[0].z, m[0].x)), 0};
    }
    return {Turn(std::asin(sinPitch)), Turn(std::atan2(m[2].x, m[2].z)), Turn(std::atan2(m[0].y, m[1].y))};
}

Quaternion LookRotation(Vector3 forward, Vector3 up) {
    if (glm::dot(forward, forward) < 1e-12f) return {1, 0, 0, 0};
    Vector3 z = glm::normalize(forward);
    Vector3 x = glm::cross(up, z);
    // The direction is parallel to up, so the cross product gives no right axis. With the default
    // up, looking straight up takes +x as right.
    if (glm::dot(x, x) < 1e-12f) x = {1, 0, 0};
    x = glm::normalize(x);
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

Vector3 MoveTowards(Vector3 from, Vector3 to, float step) {
    Vector3 way = to - from;
    float distance = glm::length(way);
    // From 8 towards 10 with a step of 3 lands on 10. The check for zero prevents a division by
    // zero when the step is negative.
    if (distance <= step || distance == 0) return to;
    return from + way / distance * step;
}

}  // namespace lordward
