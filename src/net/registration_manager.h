// The requests that wait for their reply, by operation id. The main thread adds and takes them; the
// connection's thread only asks whether there is one.
#pragma once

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
    bool HasCallback(const std::string& opId) const;
    bool IsEmpty() const;
    // None for a reply that comes a second time.
    std::optional<SocketIOCommand> Take(const std::string& opId);
    void Clear();

  private:
    mutable std::mutex lock_;
    std::unordered_map<std::string, SocketIOCommand> callBackRegistry_;
};

}  // namespace lordward
