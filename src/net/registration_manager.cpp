#include "net/registration_manager.h"

#include <stdexcept>

namespace lordward {

void RegistrationManager::AddCallBack(const SocketIOCommand& command) {
    std::lock_guard guard(lock_);
    if (!callBackRegistry_.emplace(command.OpId(), command).second) {
        throw std::logic_error("request " + std::to_string(command.GetCode()) + " was sent already");
    }
}

bool RegistrationManager::HasCallback(const std::string& opId) const {
    std::lock_guard guard(lock_);
    return callBackRegistry_.contains(opId);
}

bool RegistrationManager::IsEmpty() const {
    std::lock_guard guard(lock_);
    return callBackRegistry_.empty();
}

std::optional<SocketIOCommand> RegistrationManager::Take(const std::string& opId) {
    std::lock_guard guard(lock_);
    auto node = callBackRegistry_.extract(opId);
    if (node.empty()) return std::nullopt;
    return std::move(node.mapped());
}

// The commands end outside the lock, because what their callbacks hold may do anything.
void RegistrationManager::Clear() {
    std::unordered_map<std::string, SocketIOCommand> cleared;
    std::lock_guard guard(lock_);
    cleared.swap(callBackRegistry_);
}

}  // namespace lordward
