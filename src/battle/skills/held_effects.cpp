/*
 * Chooses the object that an effect hangs on from the effect's table row, then loads it there; the
 * name "Camera" leads to the main camera instead of the unit.
 */
#include "battle/skills/held_effects.h"

#include "battle/calculate/calculate_manager.h"
#include "effect_entity.pb.h"
#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"
#include "ui/models/view_manager.h"

namespace lordward {

SceneObject& HangPointOf(SceneObject& unit, const EffectEntity* row) {
    SceneObject* point = row && !row->HangPoint().empty() ? unit.Descendant(row->HangPoint()) : nullptr;
    return point ? *point : unit;
}

SceneObject* LoadHeldEffect(SceneObject& unit, int effectId) {
    const EffectEntity* row = ViewManager::Instance().GetEffectEntityById(effectId);
    if (!row) return nullptr;
    // Has to come before HangPointOf, which would search the unit for a descendant called Camera
    // and could fall back to the unit itself.
    if (row->HangPoint() == "Camera") return LoadScreenEffect(row->Path());
    SceneObject& point = HangPointOf(unit, row);
    return CalculateManager::LoadEntity(row->Path(), point.Position(), &point, &point);
}

SceneObject* LoadScreenEffect(const std::string& path) {
    const Camera* camera = Camera::Main();
    return CalculateManager::LoadEntity(path, Vector3(0), nullptr, camera ? camera->Owner() : nullptr);
}

}  // namespace lordward
