// For tests in which frames have to wait for other threads or for a server.
#pragma once

#include <chrono>
#include <thread>

#include "engine/core/loop.h"

namespace lordward {

// Runs frames until the condition is true. On a busy machine that may take a while, so only a test that fails
// waits to the end.
template <class Condition>
bool StepUntil(Condition&& isSo, float frameSeconds) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(5);
    while (!isSo()) {
        if (std::chrono::steady_clock::now() > end) return false;
        Loop::Step(frameSeconds);
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    return true;
}

}  // namespace lordward
