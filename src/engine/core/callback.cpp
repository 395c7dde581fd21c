/*
 * Hands a closure to a shared pointer that ends it with the caller's function.
 */
#include "engine/core/callback.h"

namespace lordward::detail {

std::shared_ptr<void> Share(void* closure, void (*free)(void*)) { return {closure, free}; }

}  // namespace lordward::detail
