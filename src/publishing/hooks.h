// What the publishing edition asks of the login and the player's data, in the layers above. Those layers set
// these functions at start-up; until then nothing happens.
#pragma once

#include <cstdint>
#include <string>

#include "foundation/json_value.h"

namespace lordward {

struct PublishingHooks {
    // offerLogin shows the login screen's button to try again. It returns false when the player isn't at the
    // login screen, which then asks him by itself. The other two open the login with an account of this
    // game's own, and the one of the edition for other countries.
    bool (*offerLogin)() = [] { return true; };
    void (*openAccountLogin)() = [] {};
    void (*openOverseasLogin)() = [] {};
    // Turns a guest's account into one of this game's own.
    void (*openAccountBinding)() = [] {};

    // Answers of the kit. Each is a text of JSON, which may be empty.
    void (*onKitLogin)(const std::string& text) = [](const std::string&) {};
    void (*onKitLogout)(const std::string& text) = [](const std::string&) {};
    void (*onKitQuit)() = [] {};
    // The result of a method that was called by its number; the number is in "cmd".
    void (*onKitResult)(const std::string& text) = [](const std::string&) {};
    // onKitPaid: a store has sold something, and the text is the receipt. onKitThirdPaid: the channel's own
    // payment is done; it has no receipt.
    void (*onKitPaid)(const std::string& text) = [](const std::string&) {};
    void (*onKitThirdPaid)() = [] {};
    // onKitReady: the kit has started, and names its channel. onKitBusy: its payment windows open or close.
    // onKitPrices: the prices of the goods in its store.
    void (*onKitReady)(const std::string& text) = [](const std::string&) {};
    void (*onKitBusy)(const std::string& text) = [](const std::string&) {};
    void (*onKitPrices)(const std::string& text) = [](const std::string&) {};

    // The seconds for which the player has been online.
    std::int64_t (*onlineTime)() = [] { return std::int64_t{0}; };
    // Adds the player's data that statistics and payments contain.
    void (*addRole)(JsonValue& data) = [](JsonValue&) {};
};

inline PublishingHooks publishingHooks;

}  // namespace lordward
