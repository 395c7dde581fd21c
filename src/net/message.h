// The messages of the lasting connection, a line for each message.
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
    // Whether the messages after this one wait until its reply is there.
    bool isBlock = false;
};

struct IncomingMessage {
    // Noop is a sign of life without content; Time brings the player's online time.
    enum class Kind { Noop, Time, Json };

    // An unreadable line raises DamagedLine; a text that is no message, or a too long one, raises another
    // error.
    static IncomingMessage Read(std::string_view line);

    Kind kind = Kind::Noop;
    std::int64_t onlineTime = 0;
    JsonValue json = nullptr;
    std::string opId;
};

// The bytes of a line aren't those that the server sent: the lines after it can't be trusted either.
struct DamagedLine : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace lordward
