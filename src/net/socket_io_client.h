// One connection to the game server, on the connection's thread. It writes one message after the other and
// waits for the reply of each that blocks; meanwhile it hands on all messages that arrive.
//
// Failures are repaired without the player: the client connects again, up to four times in a row and a little
// later each time, and sends the pending request again with its old operation id, up to four times. After
// that it gives up and waits for Connect.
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
    // The pause before the second try to connect; the one before the third is twice as long, and so on. A
    // server that only restarts is back by then.
    std::chrono::milliseconds retryPause{1000};
};

// All of these functions are called on the connection's thread.
struct SocketIOEvents {
    std::function<void(IncomingMessage)> onMessage;
    // Called when a lost connection is there again.
    std::function<void()> onReopened;
    std::function<void()> onGiveUp;
};

class SocketIOClient {
  public:
    SocketIOClient(IoThread& thread, std::string host, int port, SocketIOEvents events,
                   const SocketIOSettings& settings = {});
    // Closes the connection. Queued messages are lost.
    ~SocketIOClient();

    // Connects, also after the client has given up.
    void Connect();
    // Queues a message and returns at once.
    void Send(OutgoingMessage message);
    // From now on a line is sent regularly, which tells the server that the client is there.
    void StartHeartbeat();

  private:
    class Connection;

    template <class Action>
    void Post(Action action);

    std::shared_ptr<Connection> connection_;
};

}  // namespace lordward
