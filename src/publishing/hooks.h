// What the publishing edition asks of the login and the player above it. They fill these in at start-up;
// until then nothing happens.
#pragma once

#include <string>

#include "foundation/json_value.h"

namespace lordward {

struct PublishingHooks {
    // The login screen: its button to try again, and the login with an account of this game's own.
    void (*offerLogin)() = [] {};
    void (*openAccountLogin)() = [] {};

    // What the kit answers: each a text of JSON, which may be empty.
    void (*onKitLogin)(const std::string& text) = [](const std::string&) {};
    void (*onKitLogout)(const std::string& text) = [](const std::string&) {};
    void (*onKitQuit)() = [] {};
    // A store has sold something; the text is the receipt.
    void (*onKitPaid)(const std::string& text) = [](const std::string&) {};

    // Adds what statistics and payments tell of the player.
    void (*addRole)(JsonValue& data) = [](JsonValue&) {};
};

inline PublishingHooks publishingHooks;

}  // namespace lordward
