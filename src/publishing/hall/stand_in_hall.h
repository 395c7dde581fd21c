#pragma once

#include "publishing/hall/game_hall.h"

namespace lordward {

// Simulates the hall. Every player who asks for the membership gets it, and every payment succeeds.
class StandInHall : public GameHall, public Object {
  public:
    void Open(HallArguments& arguments, SystemDelegate::VoidDelegate onOpen,
              SystemDelegate::StringDelegate onMessage) override;
    void Send(const std::string& message) override;
    void LoadUserInfo(const HallArguments& player, SystemDelegate::NetDelegate onInfo) override;
    void Report(const JsonValue&) override {}

  private:
    void OnAnswer(const std::string& command, const JsonValue& param, bool isRefused);

    SystemDelegate::StringDelegate onMessage_;
};

}  // namespace lordward
