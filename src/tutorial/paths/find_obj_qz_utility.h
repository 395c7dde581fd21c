// Names objects of the interface by paths, as the tutorial's tables do: "MainMenuPanel/storyBtn". The first
// name is a panel below the interface's anchor; each further name is searched among all descendants of the
// object before.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/scene_object.h"

namespace lordward {

class FindObjQZUtility {
  public:
    // None when there is no such object, or for an empty path. With isCreate, a missing panel is opened, and
    // all objects of the path are shown.
    static SceneObject* Find(std::string_view path, bool isCreate);
    // Finds only the panel of a path.
    static SceneObject* GetComponentObj(std::string_view path);
    static SceneObject* FindChild(const SceneObject* parent, std::string_view name);
    static std::string GetPath(const SceneObject* object);

    // Clicks an object as the player would. The handler of the click can read the data.
    static void TriggerEvent(SceneObject* object, const std::string& data = {});
};

}  // namespace lordward
