// What the panels of the maker's own accounts have in common.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

class JsonValue;

struct TolvarAccount {
    // Tells the player what is wrong, if it is.
    static bool Refuse(bool isWrong, std::string_view tipKey);
    // Passwords are of letters, digits and signs that every keyboard has.
    static bool IsPlain(std::string_view password);

    // The server has verified the player: from now on this is the account, and the login goes on.
    static void OnLogin(const std::string& email, const std::string& password, const JsonValue& reply);
    // It has refused him.
    static void OnRefused(const JsonValue& reply);
};

}  // namespace lordward
