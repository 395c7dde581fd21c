// Changes how a unit's figure is drawn, for buffs and blows.
#pragma once

#include "engine/graphics/color.h"

namespace lordward {

class SceneObject;

namespace UnitLook {
// Over its picture; white leaves that as it is, and the alpha fades it.
void SetColor(const SceneObject& unit, const Color& color);
void SetFlash(const SceneObject& unit, float flash);
// As a new figure looks: pooled ones may have changed.
void Reset(const SceneObject& unit);
}  // namespace UnitLook

}  // namespace lordward
