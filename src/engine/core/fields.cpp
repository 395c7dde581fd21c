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

std::string_view NextName(std::string_view& names) {
    auto comma = names.find(',');
    std::string_view name = names.substr(0, comma);
    names = comma == names.npos ? std::string_view() : names.substr(comma + 1);
    name.remove_prefix(std::min(name.find_first_not_of(" \n"), name.size()));
    return name.substr(0, name.find_last_not_of(" \n") + 1);
}

}  // namespace lordward::detail
