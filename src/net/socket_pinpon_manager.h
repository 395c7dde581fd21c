// Sends the requests of the short channel. See SocketPinponCommand.
#pragma once

#include <memory>
#include <string>

#include "foundation/singleton_manager.h"

namespace lordward {

class SocketPinponCommand;

class SocketPinponManager : public ISingletonManager<SocketPinponManager> {
  public:
    void Init();

    void Send(SocketPinponCommand command);

    // Where commands without a host of their own go: the chosen game server.
    void SetIPAddress(const std::string& ip, int port);
    const std::string& GetIPAddress() const { return ipAddress_; }
    int GetPort() const { return port_; }

    // Fails whatever is on its way, and takes the wait mask away.
    void Clear();
    void OnEnterBackground() { Clear(); }
    void OnRecoveryFromBackground();

  private:
    std::string ipAddress_;
    int port_ = 0;
};

}  // namespace lordward
