// The game hall: the program on a PC that has started the client, and the web services behind it. It knows
// the player, sells him its membership, and takes payments.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "foundation/system_delegate.h"

namespace lordward {

// What the hall has put on the command line.
struct HallArguments {
    int port = 0;  // of its socket on this machine
    std::string openId;
    std::string key;    // the player's session: a secret,
    std::string pfKey;  // as is this one

    static HallArguments Read(const std::vector<std::string>& words);
    bool IsComplete() const { return port > 0 && !openId.empty(); }
};

class GameHall {
  public:
    virtual ~GameHall() = default;

    // The hall that the build record names, or else one that only plays it.
    static std::unique_ptr<GameHall> Make();

    // With what it gave on the command line; a hall that is only played completes that.
    virtual void Open(HallArguments& arguments, SystemDelegate::VoidDelegate onOpen,
                      SystemDelegate::StringDelegate onMessage) = 0;
    // Messages are JSON: {"cmd", "param"}.
    virtual void Send(const std::string& message) = 0;
    // The membership of the player.
    virtual void LoadUserInfo(const HallArguments& player, SystemDelegate::NetDelegate onInfo) = 0;
    // What has happened in the game, for the hall's statistics.
    virtual void Report(const JsonValue& report) = 0;
};

}  // namespace lordward
