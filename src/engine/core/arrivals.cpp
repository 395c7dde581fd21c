/*
 * Keeps one flag under a lock, so that news told before the wait begins isn't lost, and several
 * tellings between two waits count as one.
 */
#include "engine/core/arrivals.h"

#include <chrono>
#include <condition_variable>
#include <utility>

namespace lordward {
namespace {

std::mutex lock;
std::condition_variable changed;
bool hasArrived = false;

}  // namespace

void Arrivals::Tell() {
    {
        std::lock_guard guard(lock);
        hasArrived = true;
    }
    changed.notify_one();
}

bool Arrivals::Wait(float longest) {
    std::unique_lock guard(lock);
    changed.wait_for(guard, std::chrono::duration<float>(longest), [] { return hasArrived; });
    return std::exchange(hasArrived, false);
}

}  // namespace lordward
