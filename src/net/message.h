// What goes over the lasting connection, a line for each message.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

#include "foundation/json_value.h"

namespace lordward {

struct OutgoingMessage {
    std::string text;
    std::string opId;
    // The messages after it wait until its reply is there.
    bool isBlock = false;
};

struct IncomingMessage {
    // Noop asks for nothing; Time brings the player's online time.
    enum class Kind { Noop, Time, Json };

    // An unreadable line raises DamagedLine; a text that is no message, or too much of one, another error.
    static IncomingMessage Read(std::string_view line);

    Kind kind = Kind::Noop;
    std::int64_t onlineTime = 0;
    JsonValue json = nullptr;
    std::string opId;
};

// The bytes of a line aren't what the server sent: nothing after it can be trusted either.
struct DamagedLine : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace lordward
