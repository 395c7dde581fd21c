// Battle objects that were handed back, by the path of their resource: models, bullets, effects, health bars.
// The next request for the same path gets one of them instead of a new object.
#pragma once

#include <string>

#include "engine/core/callback.h"

namespace lordward {

class SceneObject;

class EntityMgr {
  public:
    // Adds a new object to the mesh that the models of its kind share.
    using Builder = Callback<void(SceneObject*)>;

    // How battle resources are loaded, and how objects end one by one, a frame each. The battle sets these
    // functions.
    static inline SceneObject* (*loadObject)(const std::string& path) = nullptr;
    static inline void (*destroyInTurn)(SceneObject* object) = nullptr;

    // An active object, or none, with a log line, when there is no such resource.
    static SceneObject* LoadEntity(const std::string& path, const Builder& builder = nullptr);
    // Makes an effect below a parent, drawn at `queue` or later in the order.
    static SceneObject* LoadEffect(const std::string& path, SceneObject* parent, int queue,
                                   bool isShow = true);
    static SceneObject* LoadObj(const std::string& path);

    // Takes an object back into the pool, which keeps no more than 20 objects of a path, but all that have an
    // id. Handing an object back twice changes nothing.
    static void ReclaimObject(const std::string& path, SceneObject* object, int id = 0);
    static void ClearCacheEntities();
    static void DestroyEntity(SceneObject* object, float seconds);
};

}  // namespace lordward
