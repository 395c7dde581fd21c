// A callback with a fixed first parameter.
#pragma once

#include "engine/core/boxed.h"
#include "engine/core/callback.h"

namespace lordward {

// Each Go hands the same stored para_ to the callback, followed by the parameters of that call.
// Without a second constructor argument, para_ is an empty Boxed.
class CallBack {
  public:
    using TaskCallback = Callback<void(const Boxed& para, const Params& params)>;

    explicit CallBack(TaskCallback callback, Boxed para = {})
        : para_(std::move(para)), callback_(std::move(callback)) {}

    void Go(const Params& params) const { callback_(para_, params); }

  private:
    Boxed para_;
    TaskCallback callback_;
};

}  // namespace lordward
