/*
 * Loads an effect with the main camera's owner as its last argument, or null where there is no
 * main camera.
 */
#include "battle/skills/screen_effect.h"

#include "battle/calculate/calculate_manager.h"
#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"

namespace lordward {

SceneObject* LoadScreenEffect(const std::string& path) {
    const Camera* camera = Camera::Main();
    return CalculateManager::LoadEntity(path, Vector3(0), nullptr, camera ? camera->Owner() : nullptr);
}

}  // namespace lordward
