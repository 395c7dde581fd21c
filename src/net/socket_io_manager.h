// The lasting connection to the game server, and the way of every request after login:
//
//     SocketIOManager::Instance().Send(command);
//
// It reconnects and sends again by itself; when that fails for good, it asks the player. While a request that
// spends something has no answer yet, no other such request is sent; when that takes long, the wait mask
// shows.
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
    // Called at a logout. The connection stays until the next login, but the requests under way end without
    // their callbacks, and when the connection is lost the player isn't told.
    void Leave();
    // From now on the client sends heartbeats. Called when the player's data have arrived.
    void DispatchHeartbeatMessage();
    // Closes the connection. Queued requests are lost.
    void Close();
    // Closes the connection after a status with which the server ends the login. A player who stays all the
    // same must not get stuck: from now on every request fails, and a tap asks the player to log in again.
    void CloseForGood();

    // Whether a spending request has no answer yet, or a new day is bringing other goods and prices.
    // Meanwhile other spending requests fail at once.
    bool ArePricesOld() const;

    void OnCreate() override;
    void OnDestroy() override { Close(); }

    // Called instead of connecting again, when the player closes the question whether to connect again.
    SystemDelegate::VoidDelegate giveUp;

    // Settings for the next connection.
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
    // Read by the actions that the connection's thread has queued for the main thread.
    std::shared_ptr<bool> isOpen_;
    bool isLeft_ = false;
    bool isClosedForGood_ = false;  // until the logout
    std::weak_ptr<PendingClick> toldOn_;
    bool isAsking_ = false;  // the player is being asked whether to connect again
    bool hasMask_ = false;   // the wait mask shows, and no tap is heard
};

}  // namespace lordward
