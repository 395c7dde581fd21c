// What a status other than 0 tells the player.
#pragma once

#include <string>

namespace lordward {

class JsonValue;

class NetStatusHandler {
  public:
    // Shows the dialog of a status that means more than a short tip; some of them end the login. Tells
    // whether the status has one.
    static bool Response(int status);

    // The status of a reply: 0 without one, and an unknown error for one that can't be read.
    static int StatusOf(const JsonValue& reply);

    static void ShowDialog(const std::string& text, void (*confirm)() = nullptr, void (*close)() = nullptr);
    static std::string TextOf(int status);
    // Asks an edition's player to leave the program.
    static void ShowQuitDialog();
    static void Logout();
};

}  // namespace lordward
