// The lasting connection to the game server, and the way of every request after login:
//
//     SocketIOManager::Instance().Send(command);
//
// It reconnects and sends again by itself; when that fails for good, it asks the player. Whoever spends
// something spends nothing else until the answer is there; where that takes long, the wait mask tells why.
#pragma once

#include <memory>
#include <string>

#include "net/lasting_component.h"
#include "net/registration_manager.h"
#include "net/socket_io_client.h"

namespace lordward {

class IoThread;

class SocketIOManager : public LastingComponent<SocketIOManager> {
  public:
    SocketIOManager();
    ~SocketIOManager() override;

    // Opens the connection, in place of an older one.
    void Connect(const std::string& host, int port);
    // Each command can be sent once. Without a connection nothing is sent, and no callback will run, except
    // after CloseForGood.
    void Send(SocketIOCommand command);
    bool AwaitsReply() const { return !registrations_.IsEmpty(); }
    // Whether the player's data may still be on their way. Heartbeats don't count.
    bool IsLoading() const { return registrations_.IsBlocked(); }
    // At a logout: the connection stays until the next login, but what the player has asked for no longer has
    // anyone to hear it, and if it's lost, nobody misses it.
    void Leave();
    // From now on the server hears regularly from the client. Called when the player's data have arrived.
    void DispatchHeartbeatMessage();
    // What was queued is lost.
    void Close();
    // The same after a status with which the server ends the login. A player who stays all the same must not
    // get stuck: from now on every request fails, and his taps ask him to log in again.
    void CloseForGood();

    // Whether something is being spent, or a new day brings other goods and prices. Until its end a request
    // that spends fails at once.
    bool ArePricesOld() const;

    void OnCreate() override;
    void OnDestroy() override { Close(); }

    // Called, in place of a new try, when the player closes the question whether to connect again.
    SystemDelegate::VoidDelegate giveUp;

    // For the next connection.
    SocketIOSettings settings;

  private:
    SocketIOEvents Events();
    void Deliver(const IncomingMessage& message, bool isReply);
    void AskToReconnect();
    static void FailSoon(const SocketIOCommand& command);
    void Refuse(const SocketIOCommand& command);
    void UpdateMask();

    RegistrationManager registrations_;
    std::unique_ptr<IoThread> thread_;
    std::unique_ptr<SocketIOClient> tcpClient_;
    // Read by what the connection's thread has queued for the main thread.
    std::shared_ptr<bool> isOpen_;
    bool isLeft_ = false;
    bool isClosedForGood_ = false;  // until the logout
    std::weak_ptr<PendingClick> toldOn_;
    bool isAsking_ = false;  // the player, whether to connect again
    bool hasMask_ = false;   // and no tap is heard
};

}  // namespace lordward
