#pragma once

#include "net/web_socket.h"
#include "publishing/hall/game_hall.h"

namespace lordward {

// The connection to a real game hall. When its socket closes, it stays closed for this run.
class HallConnection : public GameHall {
  public:
    void Open(HallArguments& arguments, SystemDelegate::VoidDelegate onOpen,
              SystemDelegate::StringDelegate onMessage) override;
    void Send(const std::string& message) override;
    void LoadUserInfo(const HallArguments& player, SystemDelegate::NetDelegate onInfo) override;
    void Report(const JsonValue& report) override;

  private:
    std::unique_ptr<WebSocket> socket_;
};

}  // namespace lordward
