// Two further kinds of singletons: plain objects, and components that are found or made on demand.
#pragma once

#include "engine/core/scenes.h"

namespace lordward::Zarto {

template <class T>
class Singleton {
  public:
    static T& Instance() {
        // C++ guards the creation of a local static against other threads.
        static T& instance = *new T;
        return instance;
    }

  protected:
    Singleton() = default;
};

template <class T>
class SingletonMB : public Component {
  public:
    static T& Instance() {
        if (!instance_) instance_ = Scenes::FindComponent<T>();
        if (!instance_) instance_ = SceneObject::Create("")->Add<T>();
        return *instance_;
    }

    // The newest component is the instance.
    void OnCreate() override { instance_ = static_cast<T*>(this); }

  private:
    static inline Ref<T> instance_;
};

}  // namespace lordward::Zarto
