#pragma once

#include <string_view>

#include "engine/core/guard.h"
#include "foundation/qz_msg_dispatcher.h"

namespace lordward {

// Fires an event; a handler that fails doesn't stop the caller.
inline void Announce(std::string_view eventName) {
    Guard(eventName.data(), [&] { QZMsgDispatcher::FireMsg(eventName); });
}

}  // namespace lordward
