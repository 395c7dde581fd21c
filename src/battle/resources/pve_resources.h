// The resources of a battle: loaded ahead while the loading screen shows, made into objects and ended one in
// a frame, so that no frame has much to do.
#pragma once

#include <string>

namespace lordward {

class SceneObject;

class PveResources {
  public:
    // Loads a resource in one of the next frames, in the order asked.
    static void Push(const std::string& path);
    static bool Contains(const std::string& path);
    // The original, for copies; none when there is no such resource. Loaded now if it wasn't yet.
    static SceneObject* Load(const std::string& path);
    // Puts new objects of it into the pool, one in each frame.
    static void AsyncInstantiate(const std::string& path, int count);
    static void AsyncOnDestroy(SceneObject* object);
    // Forgets everything, also what was still to be done.
    static void AssetClear();

    // From now on the object pool takes and ends its objects here.
    static void ServePools();
};

}  // namespace lordward
