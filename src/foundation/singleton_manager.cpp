#include "foundation/singleton_manager.h"

#include <mutex>

namespace lordward::detail {
namespace {

std::recursive_mutex& Lock() {
    static std::recursive_mutex mutex;
    return mutex;
}

}  // namespace

ManagerCreationLock::ManagerCreationLock() { Lock().lock(); }
ManagerCreationLock::~ManagerCreationLock() { Lock().unlock(); }

}  // namespace lordward::detail
