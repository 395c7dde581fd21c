// Changes how a unit's figure is drawn, for the effects of buffs and blows.
#pragma once

#include "engine/graphics/color.h"

namespace lordward {

class SceneObject;

namespace UnitLook {
// Tints the figure; white leaves it as it is, and the alpha fades it.
void SetColor(const SceneObject& unit, const Color& color);
void SetFlash(const SceneObject& unit, float flash);
// Gives the figure its first look again: one from the pool may have been changed.
void Reset(const SceneObject& unit);
}  // namespace UnitLook

}  // namespace lordward
