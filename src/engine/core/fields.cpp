/*
 * Supports the field templates: finds the first component that passes a type test, and cuts the
 * text of a FIELDS list into names.
 */
#include "engine/core/fields.h"

#include "engine/core/scene_object.h"

namespace lordward::detail {

Object* ComponentOn(SceneObject* object, bool (*isWanted)(Component*)) {
    if (!object) return nullptr;
    for (Component* component : object->Components()) {
        if (isWanted(component)) return component;
    }
    return nullptr;
}

// The views point into the given text, which must outlive them; FIELDS passes a literal.
std::vector<std::string_view> SplitNames(std::string_view names) {
    std::vector<std::string_view> split;
    for (std::size_t start = 0; start != names.npos;) {
        start = names.find_first_not_of(" \n", start);
        std::size_t comma = names.find(',', start);
        std::string_view name = names.substr(start, comma - start);
        split.push_back(name.substr(0, name.find_last_not_of(" \n") + 1));
        start = comma == names.npos ? comma : comma + 1;
    }
    return split;
}

}  // namespace lordward::detail
