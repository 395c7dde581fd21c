// The game hall: the program on a PC that has started the client, and the web services behind it. The hall
// knows the player, sells memberships, and takes payments.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "foundation/system_delegate.h"

namespace lordward {

// The arguments that the hall puts on the command line.
struct HallArguments {
    int port = 0;  // of the hall's socket on this machine
    std::string openId;
    std::string key;    // the player's session: a secret
    std::string pfKey;  // a secret, too

    static HallArguments Read(const std::vector<std::string>& words);
    bool IsComplete() const { return port > 0 && !openId.empty(); }
};

class GameHall {
  public:
    virtual ~GameHall() = default;

    // Connects to the hall that the build record names or, without one, makes a simulated hall.
    static std::unique_ptr<GameHall> Make();

    // Opens the connection with the hall's arguments; a simulated hall adds the missing ones.
    virtual void Open(HallArguments& arguments, SystemDelegate::VoidDelegate onOpen,
                      SystemDelegate::StringDelegate onMessage) = 0;
    // Messages are JSON: {"cmd", "param"}.
    virtual void Send(const std::string& message) = 0;
    // Asks for the player's membership.
    virtual void LoadUserInfo(const HallArguments& player, SystemDelegate::NetDelegate onInfo) = 0;
    // Reports an event of the game to the hall's statistics.
    virtual void Report(const JsonValue& report) = 0;
};

}  // namespace lordward
