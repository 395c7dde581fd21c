// Hands work to the main thread. Any thread may queue an action; it runs in the next frame, or after some
// seconds of game time. Bind it to an owner and it is dropped when the owner is gone:
//
//     Loom::QueueOnMainThread([reply = std::move(reply)] { Deliver(reply); });
//     Loom::QueueOnMainThread(Bind(this, [this] { PlayNext(); }), 1.5f);
#pragma once

#include "engine/core/component.h"

namespace lordward {

class Loom : public Component {
  public:
    // Makes the dispatcher once, at start-up.
    static void noop();
    // Also the host of routines that have no object of their own. None before start-up.
    static Loom* Current();

    // With a delay: main thread only.
    static void QueueOnMainThread(Callback<void()> action, float seconds = 0);
    // Drops everything that is queued.
    static void Clear();

    // Runs an action on the one background thread.
    static void RunAsync(Callback<void()> action);

    // An error is logged, and goes no further.
    static void SafeExecute(const Callback<void()>& action);

    void OnCreate() override;
    void OnFrame() override;
};

}  // namespace lordward
