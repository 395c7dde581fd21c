#pragma once

#include <functional>
#include <vector>

namespace lordward {

// What happens some time after a step of the battle was played: hits that land, effects that come and go.
// It goes on while the battle is stopped for the window.
class PvpHurtManager {
  public:
    // Those that fall due together come in reverse order.
    void Add(float seconds, std::function<void()> action) {
        callbacks_.push_back({seconds, 0, std::move(action)});
    }
    void Update(float deltaTime);
    // Nothing of it happens any more. Not for an action of its own.
    void Clear() { callbacks_.clear(); }

  private:
    struct TimeCallback {
        float seconds, time;
        std::function<void()> action;
    };
    std::vector<TimeCallback> callbacks_;
};

}  // namespace lordward
