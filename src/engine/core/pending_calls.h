// The calls that components put off with CallLater.
#pragma once

#include "engine/core/callback.h"

namespace lordward {

class PendingCalls {
  public:
    static void Add(const Object* owner, Callback<void()> callback, float seconds, float period);
    static bool Has(const Object* owner, const Callback<void()>& callback);
    // Without a callback, cancels all calls of the owner.
    static void Cancel(const Object* owner, const Callback<void()>* callback);
    static void RunDue();
    static void Clear();
};

}  // namespace lordward
