// An event that several callbacks hear, in the order in which they were added. A callback that is added again
// stays once, and one whose receiver is gone is forgotten.
#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/callback.h"

namespace lordward {

template <class... Args>
class Signal {
  public:
    using Hearer = Callback<void(Args...)>;

    void Add(Hearer hearer) {
        std::erase_if(hearers_, [](const Hearer& each) { return !each; });
        if (std::find(hearers_.begin(), hearers_.end(), hearer) == hearers_.end()) {
            hearers_.push_back(std::move(hearer));
        }
    }
    void Remove(const Hearer& hearer) { std::erase(hearers_, hearer); }
    // Makes this the only callback.
    void Set(Hearer hearer) { hearers_ = {std::move(hearer)}; }
    void Clear() { hearers_.clear(); }
    bool IsHeard() const { return !hearers_.empty(); }

    void operator()(Args... args) const {
        if (hearers_.empty()) return;
        for (const Hearer& hearer : std::vector(hearers_)) hearer(args...);
    }

  private:
    std::vector<Hearer> hearers_;
};

}  // namespace lordward
