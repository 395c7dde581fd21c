// The life-cycle events of one panel, for listeners outside of the panel:
//
//     panel->AddEventListener(GUIEvent::END, Bind<&SmithyPanel::OnTipClosed>(this), "smithy");
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/callback.h"

namespace lordward {

class SceneObject;

class GUIEvent {
  public:
    static constexpr std::string_view POST_START = "PostStart";
    static constexpr std::string_view NEXT_FRAME = "NextFrame";
    static constexpr std::string_view NEXT_SEC_FRAME = "NextSecFrame";
    static constexpr std::string_view ON_RESUME = "OnResume";
    static constexpr std::string_view END = "End";
    static constexpr std::string_view DESTROY_IMPL = "DestroyImpl";

    using FrameDelegate = Callback<void(SceneObject*)>;

    // Sets the object that listeners get.
    void Bind(SceneObject* object);

    // The first listener with an id stays; later ones with the same id are ignored.
    void AddEventListener(std::string_view eventName, FrameDelegate listener, std::string_view id);
    void RemoveEventListener(std::string_view eventName, std::string_view id);
    void RemoveAllListener() { listeners_.clear(); }

    // Calls the listeners in the order of registration. A listener that is added or removed meanwhile counts
    // from the next call on.
    void TrigerEvent(std::string_view eventName) const;

  private:
    struct Listener {
        std::string eventName, id;
        FrameDelegate call;
    };
    std::vector<Listener> listeners_;
    Ref<SceneObject> object_;
};

}  // namespace lordward
