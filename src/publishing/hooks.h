// What the publishing edition asks of the login and the player above it. They fill these in at start-up;
// until then nothing happens.
#pragma once

#include <cstdint>
#include <string>

#include "foundation/json_value.h"

namespace lordward {

struct PublishingHooks {
    // The login screen: its button to try again, which is there from then on; false where the player isn't
    // at that screen, which asks him by itself. And the logins with an account of this game's own, and
    // abroad.
    bool (*offerLogin)() = [] { return true; };
    void (*openAccountLogin)() = [] {};
    void (*openOverseasLogin)() = [] {};
    // Makes a guest's account one of this game's own.
    void (*openAccountBinding)() = [] {};

    // What the kit answers: each a text of JSON, which may be empty.
    void (*onKitLogin)(const std::string& text) = [](const std::string&) {};
    void (*onKitLogout)(const std::string& text) = [](const std::string&) {};
    void (*onKitQuit)() = [] {};
    // Of a method that it was asked for by number; that stands under "cmd".
    void (*onKitResult)(const std::string& text) = [](const std::string&) {};
    // A store has sold something; the text is the receipt. And the channel's own payments, without one.
    void (*onKitPaid)(const std::string& text) = [](const std::string&) {};
    void (*onKitThirdPaid)() = [] {};
    // The kit is there, with its channel; its windows are busy with a payment, or no longer; and what its
    // store takes for the goods.
    void (*onKitReady)(const std::string& text) = [](const std::string&) {};
    void (*onKitBusy)(const std::string& text) = [](const std::string&) {};
    void (*onKitPrices)(const std::string& text) = [](const std::string&) {};

    // Seconds that the player has been online for.
    std::int64_t (*onlineTime)() = [] { return std::int64_t{0}; };
    // Adds what statistics and payments tell of the player.
    void (*addRole)(JsonValue& data) = [](JsonValue&) {};
};

inline PublishingHooks publishingHooks;

}  // namespace lordward
