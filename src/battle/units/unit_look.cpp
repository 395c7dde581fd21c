/*
 * Writes colour and flash to each Model found below a unit. Reset goes through the same two
 * setters, with white and a flash of 0.
 */
#include "battle/units/unit_look.h"

#include "engine/core/scene_object.h"
#include "engine/stage/model.h"

namespace lordward::UnitLook {

void SetColor(const SceneObject& unit, const Color& color) {
    for (Model* model : unit.GetAllBelow<Model>(true)) model->color = color;
}

void SetFlash(const SceneObject& unit, float flash) {
    for (Model* model : unit.GetAllBelow<Model>(true)) model->flash = flash;
}

void Reset(const SceneObject& unit) {
    SetColor(unit, kWhite);
    SetFlash(unit, 0);
}

}  // namespace lordward::UnitLook
