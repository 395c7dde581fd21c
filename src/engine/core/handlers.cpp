/*
 * Keeps a table from method name to calls and climbs from an object through its parents until one
 * call accepts a component. The table is a static inside a function, so registrations made while
 * other files' statics are set up find it ready.
 */
#include "engine/core/handlers.h"

#include <unordered_map>

#include "engine/core/log.h"
#include "engine/core/scene_object.h"

namespace lordward {
namespace {

std::unordered_multimap<std::string, Handlers::Call>& All() {
    static std::unordered_multimap<std::string, Handlers::Call> all;
    return all;
}

bool CallOn(const SceneObject* object, const std::string& name) {
    auto [first, last] = All().equal_range(name);
    // Walks a copy of the list, so a called method may add or remove components.
    for (Component* component : std::vector(object->Components())) {
        // Several types may register the same name; a call returns false for a component of
        // another type, and the next one is tried.
        for (auto call = first; call != last; ++call) {
            if (call->second(component)) return true;
        }
    }
    return false;
}

}  // namespace

bool Handlers::Register(const char* name, Call call) {
    All().emplace(name, call);
    return true;
}

bool Handlers::CallByName(const SceneObject* object, std::string_view name) {
    for (const SceneObject* at = object; at; at = at->Parent()) {
        if (CallOn(at, std::string(name))) return true;
    }
    Log::Warning("no component above " + object->Name() + " has the method " + std::string(name));
    return false;
}

}  // namespace lordward
