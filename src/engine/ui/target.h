// An object as an argument: itself, one of its components, or a reference to either. None raises an error.
#pragma once

#include "engine/core/scene_object.h"

namespace lordward {

class Target {
  public:
    Target(SceneObject* object) : object_(object) {
        if (!object_) throw MissingObject(typeid(SceneObject));
    }
    Target(const Component* component) : Target(component ? component->Owner() : nullptr) {}
    template <class T>
    Target(const Ref<T>& reference) : Target(&*reference) {}

    SceneObject* operator->() const { return object_; }
    SceneObject& operator*() const { return *object_; }
    operator SceneObject*() const { return object_; }

  private:
    SceneObject* object_;
};

}  // namespace lordward
