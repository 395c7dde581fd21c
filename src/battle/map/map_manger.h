#pragma once

#include <string>

#include "engine/core/math.h"

namespace lordward {

class SceneObject;

// Enters the maps of battles, and does small things on them.
class MapManger {
  public:
    // Loads the map for a battle of the type that BattleManager has.
    static void OnLoadPveScene(const std::string& mapName);

    // The player taps a hero or an assist tower: its aiming control opens if its skill is ready.
    static void OnMouseClick(const std::string& tag, const std::string& gpid);

    // Where a point of the field lies in the interface; the middle while one of the cameras is missing.
    static Vector3 RefreshHpPos(Vector3 position);
    // Whether a point lies beyond the playing field.
    static bool OutScreenRange(Vector3 position);
    static void SetTagAndLayer(SceneObject* object, const std::string& name);
    // Returns a hero's object to the pool, without its controller.
    static void ReclaimHeroObj(const std::string& prefabName, SceneObject* object);
};

}  // namespace lordward
