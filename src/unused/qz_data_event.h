// Two more tables of events, whose handlers take a JSON value. The oldest handler runs first; the "Async"
// forms run them at once, too. The client's own events go through QZMsgDispatcher.
#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "engine/core/boxed.h"
#include "engine/core/log.h"
#include "foundation/json_value.h"
#include "foundation/qz_debug.h"
#include "foundation/system_delegate.h"

namespace lordward {

namespace DataEvent {
// Being plain ints, these ids fit both kinds of table in QZDataEvent: as numbers for handlers that
// take Params and, through DataEventId, as text such as "10000" for handlers that take a JSON
// value.
inline constexpr int ON_EVENT_HIT = 10000;
inline constexpr int ON_CREAT_ANGER = 10001;
inline constexpr int ON_FAIL = 20000;
inline constexpr int ON_VICTORY = 20001;
inline constexpr int ON_ADD_ANGER = 20002;
inline constexpr int ON_FULLSCREEN_ATTACK_SHOW = 20003;
inline constexpr int ON_OPEN_SHADECAMERA = 30000;
inline constexpr int ON_PLAYERLV_CHANGE = 80001;
}  // namespace DataEvent

// A list of handlers for one event, in the order of their registration. Equality of callbacks
// decides what counts as the same handler, both for adding and for removing.
template <class Argument>
class EventHandlers {
  public:
    using Handler = Callback<void(const Argument&)>;

    void AddEvent(Handler handler) {
        // A handler that is already there is logged and not added, so it doesn't run twice for one
        // event and a single RemoveEvent is enough.
        if (std::ranges::find(handlers_, handler) != handlers_.end()) {
            return QZDebug::LogError("事件 重复注册。");
        }
        handlers_.push_back(std::move(handler));
    }
    void RemoveEvent(const Handler& handler) { std::erase(handlers_, handler); }
    // Handlers that are added meanwhile run, too.
    void FireEvents(const Argument& argument) const {
        // Goes by index and asks for the size at each step, because adding a handler may move the
        // vector's storage and leave iterators dangling.
        for (std::size_t i = 0; i < handlers_.size(); ++i) handlers_[i](argument);
    }
    const std::vector<Handler>& GetLst() const { return handlers_; }

  private:
    std::vector<Handler> handlers_;
};
using QZEventBase = EventHandlers<JsonValue>;
using EventData = EventHandlers<Params>;

// Maps event ids to their handlers, in static storage that all callers share. Name isn't used in
// the body: it makes each class an instantiation of its own, so that two classes with the same Id
// and Argument don't share a table.
template <class Name, class Id, class Argument>
class EventTable {
  public:
    using Handlers = EventHandlers<Argument>;

    static void RegisterEvent(const Id& id, typename Handlers::Handler handler) {
        // An empty handler is turned away before operator[] would make an entry for the id.
        if (handler) return events_[id].AddEvent(std::move(handler));
        Log::Error("an event without a handler");
    }
    static void RemoveEvent(const Id& id, const typename Handlers::Handler& handler) {
        if (Handlers* handlers = GetQZEventBase(id)) handlers->RemoveEvent(handler);
    }
    static void FireEvent(const Id& id, const Argument& argument) {
        if (Handlers* handlers = GetQZEventBase(id)) handlers->FireEvents(argument);
    }
    static void FireEventAsync(const Id& id, const Argument& argument) { FireEvent(id, argument); }
    // An entry stays when its last handler is removed, so this tells whether a handler was ever
    // registered, not whether one is left.
    static bool ContainsKey(const Id& id) { return events_.contains(id); }
    // Null for an id that was never registered, in which case firing and removing do nothing.
    // Otherwise the pointer stays good, since a std::map doesn't move its elements and no entry is
    // erased here.
    static Handlers* GetQZEventBase(const Id& id) {
        auto found = events_.find(id);
        return found == events_.end() ? nullptr : &found->second;
    }

  private:
    static inline std::map<Id, Handlers> events_;
};

class QZNetEvent : public EventTable<QZNetEvent, int, JsonValue> {};

// A number and its decimal text name the same event.
struct DataEventId : std::string {
    // The text must not be null, as a std::string is built from it.
    DataEventId(const char* id) : std::string(id) {}
    DataEventId(int id) : std::string(std::to_string(id)) {}
};
// Two separate tables under one name. The inherited functions use the one with text ids; the
// functions with Data in their own names use the one with numbers. Firing 20001 through FireEvent
// reaches the handlers under "20001" in the first and none that came through RegisterEventData.
class QZDataEvent : public EventTable<QZDataEvent, DataEventId, JsonValue> {
    using Events = EventTable<QZDataEvent, DataEventId, JsonValue>;
    // Of numbers alone, with handlers that take any values.
    using DataEvents = EventTable<QZDataEvent, int, Params>;

  public:
    // The handlers get the values as they are, in one JSON value.
    static void FireEventParas(const DataEventId& id, const Params& paras) { FireEvent(id, Boxed(paras)); }
    static void FireEventAsyncParas(const DataEventId& id, const Params& paras) { FireEventParas(id, paras); }

    static void RegisterEventData(int id, EventData::Handler handler) {
        DataEvents::RegisterEvent(id, std::move(handler));
    }
    static void RemoveEventData(int id, const EventData::Handler& handler) {
        DataEvents::RemoveEvent(id, handler);
    }
    static void FireEventData(int id, const Params& paras) { DataEvents::FireEvent(id, paras); }
    static void FireEventAsyncData(int id, const Params& paras) { FireEventData(id, paras); }
    static bool ContainsKeyData(int id) { return DataEvents::ContainsKey(id); }

    // The argument's type picks the table: the text "20001" looks among the JSON handlers, the
    // number 20001 among those for Params. These overloads hide the inherited function, hence the
    // call through Events.
    static QZEventBase* GetQZEventBase(const std::string& id) { return Events::GetQZEventBase(id.c_str()); }
    static EventData* GetQZEventBase(int id) { return DataEvents::GetQZEventBase(id); }
};

}  // namespace lordward
