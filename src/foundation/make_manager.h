// Makes a manager in its own .cpp file, so that the many files that use it needn't know how:
//
//     template class ISingletonManager<ShopManager>;
#pragma once

#include "foundation/singleton_manager.h"

namespace lordward {

template <class T>
T& ISingletonManager<T>::Make() {
    detail::ManagerCreationLock lock(&Dispose);
    if (!instance_.load(std::memory_order_relaxed)) instance_.store(new T, std::memory_order_release);
    return *instance_.load(std::memory_order_relaxed);
}

template <class T>
void ISingletonManager<T>::Dispose() {
    if (T* old = instance_.exchange(nullptr)) Object::Retire(std::unique_ptr<Object>(old));
}

}  // namespace lordward
