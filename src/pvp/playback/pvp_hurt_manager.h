#pragma once

#include <functional>
#include <vector>

namespace lordward {

// Actions that follow some time after a step of the battle was played: hits that land, effects that come and
// go. They go on while the battle is stopped for the window.
class PvpHurtManager {
  public:
    // Actions that fall due together run in reverse order.
    void Add(float seconds, std::function<void()> action) {
        callbacks_.push_back({seconds, 0, std::move(action)});
    }
    void Update(float deltaTime);
    // Drops all actions. No action may call this itself.
    void Clear() { callbacks_.clear(); }

  private:
    struct TimeCallback {
        float seconds, time;
        std::function<void()> action;
    };
    std::vector<TimeCallback> callbacks_;
};

}  // namespace lordward
