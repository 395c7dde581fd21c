/*
 * Writes each line to standard error under a lock, then passes it to the current listener after
 * the lock is released. A listener may therefore write to the log or replace itself without a
 * deadlock.
 */
#include "engine/core/log.h"

#include <cstdio>
#include <memory>
#include <mutex>
#include <string>

namespace lordward::Log {
namespace {

std::mutex& Lock() {
    static std::mutex mutex;
    return mutex;
}

std::shared_ptr<const Listener>& CurrentListener() {
    static std::shared_ptr<const Listener> listener;
    return listener;
}

const char* Mark(Level level) {
    switch (level) {
        case Level::Info:
            return "";
        case Level::Warning:
            return "warning: ";
        case Level::Error:
            return "error: ";
        case Level::Exception:
            return "exception: ";
    }
    return "";
}

}  // namespace

void Write(Level level, std::string_view text) {
    // This share keeps the listener alive through the call even if another thread sets a new one
    // meanwhile.
    std::shared_ptr<const Listener> listener;
    {
        std::lock_guard guard(Lock());
        // The length is passed along because a string_view need not end in a zero byte.
        std::fprintf(stderr, "%s%.*s\n", Mark(level), static_cast<int>(text.size()), text.data());
        listener = CurrentListener();
    }
    if (listener) (*listener)(level, text);
}

void SetListener(Listener listener) {
    std::lock_guard guard(Lock());
    CurrentListener() = listener ? std::make_shared<const Listener>(std::move(listener)) : nullptr;
}

}  // namespace lordward::Log
