// The roots of the scene tree, and the loading of scenes by name. Loads run in the order in which they were
// asked for, one at a time, each at the end of a frame: the old scene's objects end before the new scene's
// are made.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/scene_object.h"

namespace lordward {

// A load that was asked for.
class SceneLoad {
  public:
    bool IsDone() const { return done_; }

  private:
    friend class Scenes;
    std::string name_;
    int framesToWait_ = 2;
    bool done_ = false;
};

class Scenes {
  public:
    static const std::string& Current();
    // The load is done two frames later at the earliest, so that a progress bar shows.
    static std::shared_ptr<const SceneLoad> Load(const std::string& name);

    // Makes the objects of a scene from its name. Set by the template loader.
    static void SetBuilder(std::function<void(const std::string& name)> builder);

    static const std::vector<SceneObject*>& Roots();
    // The first active object with a name or path, in the whole tree.
    static SceneObject* Find(std::string_view path);
    template <class T>
    static T* FindComponent() {
        for (SceneObject* root : Roots()) {
            if (T* found = root->GetBelow<T>()) return found;
        }
        return nullptr;
    }

  private:
    friend class Loop;
    static void RunLoads();
    static void Clear();
};

}  // namespace lordward
