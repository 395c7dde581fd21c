// Names objects of the interface by paths, as the tutorial's tables do: "MainMenuPanel/storyBtn". The first
// name is a panel below the interface's anchor; each further one is looked for among all that lies below.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/scene_object.h"

namespace lordward {

class FindObjQZUtility {
  public:
    // None when there isn't such an object. With isCreate a missing panel is opened, and all that is found on
    // the way is shown. An empty path names nothing.
    static SceneObject* Find(std::string_view path, bool isCreate);
    // Only the panel.
    static SceneObject* GetComponentObj(std::string_view path);
    static SceneObject* FindChild(const SceneObject* parent, std::string_view name);
    static std::string GetPath(const SceneObject* object);

    // Clicks an object as the player would. The data go along for whoever handles it.
    static void TriggerEvent(SceneObject* object, const std::string& data = {});
};

}  // namespace lordward
