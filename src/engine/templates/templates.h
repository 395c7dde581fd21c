// Panels and cells that are loaded by name from assets/templates/**/NAME.xml.
//
// A template is read once into a hidden original; each use is a copy of it. What an original lacks (an object
// for a component's field, an unknown element) is logged when it is read.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/scene_object.h"

namespace lordward {

class Templates {
  public:
    // The original, for Copy; none, with a log line, when there is no such template. Upper and lower case
    // don't matter.
    static SceneObject* Find(std::string_view name);
    static bool Has(std::string_view name);

    // An active copy under a parent, with the name of the template. Raises an error when there is none.
    static SceneObject* Create(std::string_view name, SceneObject* parent = nullptr);
    template <class T>
    static T* Create(std::string_view name, SceneObject* parent = nullptr) {
        return Create(name, parent)->GetBelow<T>(true);
    }

    // Makes the objects of assets/scenes/NAME.xml, for Scenes::SetBuilder. An unknown scene is empty.
    static void BuildScene(const std::string& name);

    // Forgets all originals: the files are read again.
    static void Reload();
};

}  // namespace lordward
