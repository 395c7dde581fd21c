// The base of the components that live from start-up to the end of the run, one of each kind. The
// connection's are RivivevManager, GameManager, NetHeartBeatManager, SocketIOManager and SocketPinponManager:
// the start-up scene holds them.
#pragma once

#include "engine/core/scene_object.h"
#include "foundation/qz_debug.h"

namespace lordward {

template <class T>
class LastingComponent : public Component {
  public:
    // Raises an error before start-up has made the component, and after its end.
    static T& Instance() { return *instance_; }
    static bool HasInstance() { return static_cast<bool>(instance_); }

    // The newest component is the instance.
    void OnCreate() override {
        if (instance_) QZDebug::LogError("Constructor twice!!!");
        instance_ = static_cast<T*>(this);
        Owner()->SurviveSceneLoads();
    }

  private:
    static inline Ref<T> instance_;
};

}  // namespace lordward
