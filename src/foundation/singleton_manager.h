// The one instance of each manager, made on first use:
//
//     class ShopManager : public ISingletonManager<ShopManager>, public IBaseManager { ... };
//     ShopManager::Instance().Buy(itemId);
//
// The manager's .cpp file makes it, with "foundation/make_manager.h".
// Any thread may use it. The main thread should be the first one, because objects are made there.
#pragma once

#include <atomic>
#include <memory>

#include "engine/core/object.h"

namespace lordward {

namespace detail {
// This lock is held while a manager is made. One lock serves all managers, because their constructors use one
// another.
struct ManagerCreationLock {
    explicit ManagerCreationLock(void (*dispose)());
    ~ManagerCreationLock();
};
}  // namespace detail

// Disposes of every manager there is. Tests begin and end with none.
void DisposeManagers();

template <class T>
class ISingletonManager : public Object {
  public:
    static T& Instance() {
        T* made = instance_.load(std::memory_order_acquire);
        return made ? *made : Make();
    }

    // Forgets the instance; the next use makes a new one. The old one does nothing more for callbacks and is
    // freed when the frame is over. Main thread only.
    static void Dispose();

  private:
    static T& Make();

    static inline std::atomic<T*> instance_ = nullptr;
};

}  // namespace lordward
