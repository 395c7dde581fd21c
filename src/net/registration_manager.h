// The requests that wait for their reply, by operation id, and the ids of the last ones that have ended. The
// main thread adds and takes them; the connection's thread only asks whether an id is known.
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
    // Raises an error for a command that is waiting already.
    void AddCallBack(const SocketIOCommand& command);
    // Whether a message with this id is a reply: the awaited one, a copy of it, or a late one.
    bool IsKnown(const std::string& opId) const;
    bool IsEmpty() const;
    // Whether other requests have to wait for one of these.
    bool IsBlocked() const;
    bool Awaits(int code) const;
    // Whether one of the waiting requests spends something.
    bool IsSpending() const;
    // Whether one of the requests shows the wait mask, even if it's still to be sent.
    bool IsMasked() const;
    // Takes the command that a reply belongs to; none when no command waits for it any more.
    std::optional<SocketIOCommand> Take(const std::string& opId);
    // Removes the commands that aren't sent again over a new connection, and returns them. An answer that
    // comes all the same counts as a push.
    std::unordered_map<std::string, SocketIOCommand> TakeUnrepeated();
    // Removes all commands and returns them.
    std::unordered_map<std::string, SocketIOCommand> Clear();

  private:
    void Remember(const std::string& opId);

    mutable std::mutex lock_;
    std::unordered_map<std::string, SocketIOCommand> callBackRegistry_;
    std::deque<std::string> ended_;
};

}  // namespace lordward
