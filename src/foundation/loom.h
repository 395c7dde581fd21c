// Hands work to the main thread. Any thread may queue an action; it runs in the next frame, or after some
// seconds of game time. Bind it to an owner and it is dropped when the owner is gone:
//
//     Loom::QueueOnMainThread([reply = std::move(reply)] { Deliver(reply); });
//     Loom::QueueOnMainThread(Bind(this, [this] { PlayNext(); }), 1.5f);
#pragma once

#include "engine/core/callback.h"

namespace lordward {

class Component;

class Loom {
  public:
    // Makes the dispatcher. Called once, at start-up.
    static void noop();
    // The component that runs routines that have no object of their own. None before start-up.
    static Component* Current();

    // With a delay, only the main thread may call this.
    static void QueueOnMainThread(Callback<void()> action, float seconds = 0);
    // Drops all queued actions.
    static void Clear();

    // Runs an action on the one background thread.
    static void RunAsync(Callback<void()> action);

    // Runs an action; an error that it raises is only logged.
    static void SafeExecute(const Callback<void()>& action);
};

}  // namespace lordward
