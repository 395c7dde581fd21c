// Space: y up, forward +z, right +x, angles in degrees. A yaw of 90 faces +x, a negative pitch looks up.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace lordward {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

// Turns about z, then x, then y.
Quaternion FromEuler(Vector3 degrees);
// Angles are from 0 to 360.
Vector3 ToEuler(const Quaternion& rotation);
// The rotation that looks along a direction; none when the direction has no length.
Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});
// One step towards a target that never goes past it.
Vector3 MoveTowards(Vector3 from, Vector3 to, float step);

}  // namespace lordward
