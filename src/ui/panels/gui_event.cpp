/*
 * Keeps the listeners of a panel's events and calls those of one event, in the order of
 * registration, with the bound object.
 */
#include "ui/panels/gui_event.h"

#include <algorithm>

#include "engine/core/guard.h"
#include "engine/core/scene_object.h"

namespace lordward {

void GUIEvent::Bind(SceneObject* object) { object_ = object; }

void GUIEvent::AddEventListener(std::string_view eventName, FrameDelegate listener, std::string_view id) {
    if (eventName.empty()) return;
    // An id must be unique only within its event: "smithy" may listen to both END and ON_RESUME.
    bool isTaken = std::any_of(listeners_.begin(), listeners_.end(),
                               [&](const Listener& l) { return l.eventName == eventName && l.id == id; });
    if (!isTaken) listeners_.push_back({std::string(eventName), std::string(id), std::move(listener)});
}

void GUIEvent::RemoveEventListener(std::string_view eventName, std::string_view id) {
    std::erase_if(listeners_, [&](const Listener& l) { return l.eventName == eventName && l.id == id; });
}

void GUIEvent::TrigerEvent(std::string_view eventName) const {
    // The matching calls are copied first, because a listener may change listeners_, which would
    // invalidate the loop over it.
    std::vector<FrameDelegate> calls;
    for (const Listener& listener : listeners_) {
        if (listener.eventName == eventName) calls.push_back(listener.call);
    }
    // A listener that fails must not keep its panel from closing.
    for (const FrameDelegate& call : calls) {
        // object_ is read anew each time, as an earlier listener may have destroyed the panel.
        Guard("a panel's listener", [&] { call(object_.Get()); });
    }
}

}  // namespace lordward
