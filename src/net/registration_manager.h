// The requests that wait for their reply, by operation id, and the ids of the last ones that don't any more.
// The main thread adds and takes them; the connection's thread only asks whether an id is known.
#pragma once

#include <deque>
#include <mutex>
#include <optional>
#include <string>
#include <unordered_map>

#include "net/socket_io_command.h"

namespace lordward {

class RegistrationManager {
  public:
    // Raises an error for a command that waits already.
    void AddCallBack(const SocketIOCommand& command);
    // Whether a message with this id is a reply: the one that is awaited, a copy, or one that comes too late.
    bool IsKnown(const std::string& opId) const;
    bool IsEmpty() const;
    // Whether others have to wait for one of them.
    bool IsBlocked() const;
    bool Awaits(int code) const;
    // Whether one of them spends something.
    bool IsSpending() const;
    // Whether one of them goes with the wait mask, even if it's still to be sent.
    bool IsMasked() const;
    // None for a reply that nobody waits for any more.
    std::optional<SocketIOCommand> Take(const std::string& opId);
    // Returns those that still waited.
    std::unordered_map<std::string, SocketIOCommand> Clear();

  private:
    void Remember(const std::string& opId);

    mutable std::mutex lock_;
    std::unordered_map<std::string, SocketIOCommand> callBackRegistry_;
    std::deque<std::string> ended_;
};

}  // namespace lordward
