// What the panels of the publisher's own accounts have in common.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

class JsonValue;

struct TolvarAccount {
    // If something is wrong, shows the player a tip. Returns isWrong.
    static bool Refuse(bool isWrong, std::string_view tipKey);
    // Whether a password has only letters, digits and signs that every keyboard has.
    static bool IsPlain(std::string_view password);

    // The server has verified the player: remembers the account, and the login goes on.
    static void OnLogin(const std::string& email, const std::string& password, const JsonValue& reply);
    // The server has refused the player.
    static void OnRefused(const JsonValue& reply);
};

}  // namespace lordward
