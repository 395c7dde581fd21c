// Delayed and repeated calls. A timer belongs to a scene object: it ends with it, and all timers of one
// object can be removed at once.
//
//     ClockTimer::AddFixed(Owner(), Bind<&ShopPanel::Tick>(this), 0, 1);    // now, then every second
//     ClockTimer::AddFixed(Owner(), Bind(this, [this] { Close(); }), 2);    // once, in two seconds
//     FrameTimer::Add(Owner(), Bind<&ShopPanel::Layout>(this), 1, 1);       // once, in the next frame
#pragma once

#include "engine/core/boxed.h"
#include "engine/core/callback.h"

namespace lordward {

class SceneObject;

// Counts seconds of game time. Adding the same function to the same object again restarts its timer.
class ClockTimer {
  public:
    // Receives the parameters and the seconds since the timer started or last fired; a function may also take
    // neither.
    using FixedCall = Callback<void(const Params&, float)>;

    static void AddFixed(SceneObject* target, FixedCall func, float startTime);
    static void AddFixed(SceneObject* target, FixedCall func, float startTime, float time,
                         bool isOnce = false, Params param = {});
    // Without a function, removes all timers of the object.
    static void Remove(SceneObject* target, const FixedCall& func);
    static void RomoveAll(SceneObject* target);
};

// Counts frames.
class FrameTimer {
  public:
    using FrameCall = Callback<void(const Params&)>;

    // A negative allCount calls until the timer is removed.
    static void Add(SceneObject* target, FrameCall func, int frames, int allCount, Params param = {});
    static void Remove(SceneObject* target, const FrameCall& func);
};

}  // namespace lordward
