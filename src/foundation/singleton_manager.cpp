/*
 * Holds the one lock under which managers are made, and the set of dispose functions that the
 * lock's constructor fills and DisposeManagers runs.
 */
#include "foundation/singleton_manager.h"

#include <mutex>
#include <set>

namespace lordward {
namespace {

// Recursive, because a manager's constructor may make another manager on the same thread.
std::recursive_mutex& Lock() {
    static std::recursive_mutex mutex;
    return mutex;
}

// As a set, it keeps one entry for a manager that is made again after its disposal.
std::set<void (*)()>& Made() {
    static std::set<void (*)()> made;
    return made;
}

}  // namespace

detail::ManagerCreationLock::ManagerCreationLock(void (*dispose)()) {
    Lock().lock();
    Made().insert(dispose);
}
detail::ManagerCreationLock::~ManagerCreationLock() { Lock().unlock(); }

void DisposeManagers() {
    for (const auto dispose : Made()) dispose();
}

}  // namespace lordward
