// Effects that go where something else goes.
#pragma once

#include <string>

class EffectEntity;

namespace lordward {

class SceneObject;

// Where a unit holds an effect: the point of its body that the row names, or the unit itself.
SceneObject& HangPointOf(SceneObject& unit, const EffectEntity* row);

// A pooled effect where the unit holds it, or before the main camera, as the row says. None without a row.
SceneObject* LoadHeldEffect(SceneObject& unit, int effectId);

// In the middle of what the main camera sees.
SceneObject* LoadScreenEffect(const std::string& path);

}  // namespace lordward
