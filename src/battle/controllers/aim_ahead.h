// Heroes who cast by themselves aim at where a walking target will be when their skill strikes.
#pragma once

#include <optional>

#include "engine/core/math.h"

class SkillLevelEntity;

namespace lordward {

class Agents;

// Where to aim so that the skill strikes the target; none if the target will be out of reach or at its goal
// by then.
std::optional<Vector3> PlaceWhenStruck(const SkillLevelEntity& skill, Vector3 caster, const Agents& target);

}  // namespace lordward
