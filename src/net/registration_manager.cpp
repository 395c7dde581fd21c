/*
 * Keeps the table of requests that await a reply, keyed by operation id, behind one mutex. A
 * command enters through AddCallBack and leaves through Take, TakeUnrepeated or Clear. Take and
 * Clear pass the ids they remove to Remember, so IsKnown still recognises a late or repeated
 * reply; TakeUnrepeated doesn't. The queries look through the table under the same lock, so an
 * answer holds only for the moment it was given.
 */
#include "net/registration_manager.h"

#include <algorithm>
#include <stdexcept>

#include "net/spending.h"

namespace lordward {

void RegistrationManager::AddCallBack(const SocketIOCommand& command) {
    std::lock_guard guard(lock_);
    // A second command with the same id doesn't overwrite the first: emplace leaves the waiting
    // one as it is, and the caller gets the error.
    if (!callBackRegistry_.emplace(command.OpId(), command).second) {
        throw std::logic_error("request " + std::to_string(command.GetCode()) + " was sent already");
    }
}

bool RegistrationManager::IsKnown(const std::string& opId) const {
    std::lock_guard guard(lock_);
    return callBackRegistry_.contains(opId) || std::ranges::find(ended_, opId) != ended_.end();
}

bool RegistrationManager::IsEmpty() const {
    std::lock_guard guard(lock_);
    return callBackRegistry_.empty();
}

bool RegistrationManager::IsBlocked() const {
    std::lock_guard guard(lock_);
    return std::ranges::any_of(callBackRegistry_, [](const auto& entry) { return entry.second.IsBlock(); });
}

bool RegistrationManager::Awaits(int code) const {
    std::lock_guard guard(lock_);
    return std::ranges::any_of(callBackRegistry_,
                               [=](const auto& entry) { return entry.second.GetCode() == code; });
}

bool RegistrationManager::IsSpending() const {
    std::lock_guard guard(lock_);
    return std::ranges::any_of(
        callBackRegistry_, [](const auto& entry) { return lordward::IsSpending(entry.second.GetCode()); });
}

bool RegistrationManager::IsMasked() const {
    std::lock_guard guard(lock_);
    return std::ranges::any_of(callBackRegistry_,
                               [](const auto& entry) { return entry.second.IsBlockAndMask(); });
}

std::optional<SocketIOCommand> RegistrationManager::Take(const std::string& opId) {
    std::lock_guard guard(lock_);
    auto node = callBackRegistry_.extract(opId);
    if (node.empty()) return std::nullopt;
    // Done under the same lock as the extraction, so IsKnown can't run in between and miss the id
    // in both places.
    Remember(opId);
    return std::move(node.mapped());
}

// Here and below the commands end outside the lock, because freeing their callbacks may run any code.
std::unordered_map<std::string, SocketIOCommand> RegistrationManager::TakeUnrepeated() {
    std::unordered_map<std::string, SocketIOCommand> taken;
    std::lock_guard guard(lock_);
    for (auto entry = callBackRegistry_.begin(); entry != callBackRegistry_.end();) {
        // The iterator moves on first, because extracting an element invalidates the iterators to
        // it.
        const auto command = entry++;
        if (!command->second.IsBlock()) taken.insert(callBackRegistry_.extract(command));
    }
    return taken;
}

std::unordered_map<std::string, SocketIOCommand> RegistrationManager::Clear() {
    std::unordered_map<std::string, SocketIOCommand> cleared;
    std::lock_guard guard(lock_);
    cleared.swap(callBackRegistry_);
    for (const auto& [opId, command] : cleared) Remember(opId);
    return cleared;
}

// Callers hold lock_ already; locking it again here would deadlock. Once 300 ids are kept, the
// next one pushes out the oldest.
void RegistrationManager::Remember(const std::string& opId) {
    constexpr std::size_t most = 300;
    ended_.push_back(opId);
    if (ended_.size() > most) ended_.pop_front();
}

}  // namespace lordward
