// Heroes who cast by themselves aim at where a walking target will be when their skill strikes.
#pragma once

#include <optional>

#include "engine/core/math.h"

class SkillLevelEntity;

namespace lordward {

class Agents;

// None if the target will be out of reach by then.
std::optional<Vector3> PlaceWhenStruck(const SkillLevelEntity& skill, Vector3 caster, const Agents& target);

}  // namespace lordward
