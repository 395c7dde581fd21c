// Shows the player what a status other than 0 means.
#pragma once

#include <string>

namespace lordward {

class JsonValue;

class NetStatusHandler {
  public:
    // Shows the dialog of a status that means more than a short tip; some of them end the login. Tells
    // whether the status has such a dialog.
    static bool Response(int status);

    // The status of a reply: 0 when it has none, and that of an unknown error when it can't be read.
    static int StatusOf(const JsonValue& reply);

    static void ShowDialog(const std::string& text, void (*confirm)() = nullptr, void (*close)() = nullptr);
    static std::string TextOf(int status);
    // Tells the player of an edition that the program has to end.
    static void ShowQuitDialog();
    static void Logout();
};

}  // namespace lordward
