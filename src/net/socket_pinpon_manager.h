// Sends the requests of the short channel. See SocketPinponCommand. Blocking requests are sent one after the
// other, and so are the others; the two kinds don't wait for each other.
#pragma once

#include <memory>
#include <string>

#include "net/execution_manager.h"
#include "net/lasting_component.h"
#include "net/net_callable.h"

namespace lordward {

class SocketPinponCommand;

class SocketPinponManager : public LastingComponent<SocketPinponManager> {
  public:
    void Send(SocketPinponCommand command);

    // The address of requests without a host of their own: the chosen game server.
    void SetIPAddress(const std::string& ip, int port);
    const std::string& GetIPAddress() const { return ipAddress_; }
    int GetPort() const { return port_; }

    bool AwaitsReply() const { return blocking_.IsBusy() || async_.IsBusy(); }
    // Fails all requests that are on their way, and takes the wait mask away. Called when the program goes to
    // the background or ends.
    void Clear();

    void OnFrame() override;

    PinponTimeOuts timeOuts;

  private:
    friend class SimpleCallableHandler;
    void SendWithoutBake(const std::shared_ptr<SocketPinponCommand>& command);

    std::string ipAddress_;
    int port_ = 0;
    ExecutionManager blocking_{"ExecutionManager"};
    ExecutionManager async_{"AsyncExecutionManager"};
};

}  // namespace lordward
