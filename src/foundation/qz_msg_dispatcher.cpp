/*
 * Maps event names to lists of handlers and calls a list when its event fires. Handlers may
 * register, remove or fire while a firing runs, so removal only empties a slot; the empty slots
 * are erased once no firing of that event is under way.
 */
#include "foundation/qz_msg_dispatcher.h"

#include <algorithm>
#include <map>

#include "foundation/qz_debug.h"

namespace lordward {
namespace {

struct Listeners {
    std::vector<SystemDelegate::WithParams> handlers;
    // Counts the firings of this event in progress, which can be nested when a handler fires it
    // again.
    int firings = 0;

    // While handlers are being called, they keep their places in the list.
    void DropGone() {
        if (firings == 0) std::erase_if(handlers, [](const auto& handler) { return !handler; });
    }
};

// Built at first use. The transparent comparison lets find take a string_view without making a
// string, and map nodes keep their address, so a firing's reference survives the registration of
// other events.
std::map<std::string, Listeners, std::less<>>& Table() {
    static std::map<std::string, Listeners, std::less<>> table;
    return table;
}

void Refuse(std::string_view eventName, const char* reason) {
    QZDebug::LogCR(FormatText("RegisterMsg:{0}{1}", eventName, reason));
}

}  // namespace

void QZMsgDispatcher::RegisterMsg(std::string_view eventName, SystemDelegate::WithParams callback) {
    if (eventName.empty()) return Refuse(eventName, " is Null or Empty");
    if (!callback) return Refuse(eventName, " callback is Null");
    Listeners& listeners = Table()[std::string(eventName)];
    listeners.DropGone();
    // A handler equal to a registered one is refused, so that one event doesn't call it twice.
    if (std::ranges::find(listeners.handlers, callback) != listeners.handlers.end())
        return Refuse(eventName, " ayready Register");
    listeners.handlers.push_back(std::move(callback));
}

void QZMsgDispatcher::RemoveMsg(std::string_view eventName, const SystemDelegate::WithParams& callback) {
    if (eventName.empty()) return QZDebug::LogCR("SendMsg is Null or Empty");
    auto found = Table().find(eventName);
    if (found == Table().end()) return;
    // Emptied, not erased: erasing would shift later handlers under the index of a running firing.
    std::ranges::replace(found->second.handlers, callback, SystemDelegate::WithParams());
    found->second.DropGone();
}

void QZMsgDispatcher::FireMsg(std::string_view eventName, const Params& params) {
    auto found = Table().find(eventName);
    if (found == Table().end()) return;
    struct Firing {
        explicit Firing(Listeners& fired) : listeners(fired) { ++listeners.firings; }
        // Runs also when a handler throws. Otherwise the count would stay raised and this event's
        // empty slots would never be erased.
        ~Firing() {
            --listeners.firings;
            listeners.DropGone();
        }
        Listeners& listeners;
    } firing(found->second);
    const auto& handlers = firing.listeners.handlers;
    // The index starts from the size before the first call and counts down, so handlers appended
    // meanwhile are not reached.
    for (std::size_t i = handlers.size(); i-- > 0;) handlers[i](params);
}

void QZMsgDispatcher::Clear() {
    // The map entries themselves stay, because a running firing holds a reference to its entry.
    for (auto& [name, listeners] : Table()) {
        std::ranges::fill(listeners.handlers, SystemDelegate::WithParams());
        listeners.DropGone();
    }
}

}  // namespace lordward
