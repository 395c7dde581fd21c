// One connection to the game server, on the connection's thread. It writes one message after the other and
// waits for the reply of each that blocks; meanwhile it hands on whatever arrives.
//
// What fails is repaired in silence: it connects again, up to four times in a row and a little later each
// time, and sends the pending request again with its old operation id, up to four times. After that it gives
// up and waits for Connect.
#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <string>

#include "net/message.h"

namespace lordward {

class IoThread;

struct SocketIOSettings {
    std::chrono::milliseconds timeOut{10000};
    std::chrono::milliseconds heartbeatInterval{30000};
    // Before the second try to connect; the third waits twice as long, and so on. A server that only starts
    // anew is back by then.
    std::chrono::milliseconds retryPause{1000};
};

// All are called on the connection's thread.
struct SocketIOEvents {
    std::function<void(IncomingMessage)> onMessage;
    // The connection is there again after it was lost.
    std::function<void()> onReopened;
    std::function<void()> onGiveUp;
};

class SocketIOClient {
  public:
    SocketIOClient(IoThread& thread, std::string host, int port, SocketIOEvents events,
                   const SocketIOSettings& settings = {});
    // Closes the connection. What was queued is lost.
    ~SocketIOClient();

    // Also goes on after a giving up.
    void Connect();
    // Never waits.
    void Send(OutgoingMessage message);
    // From now on a line tells the server that the client is there.
    void StartHeartbeat();

  private:
    class Connection;

    template <class Action>
    void Post(Action action);

    std::shared_ptr<Connection> connection_;
};

}  // namespace lordward
