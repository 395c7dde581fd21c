// What the client asks of the machine that it runs on.
#pragma once

#include <string>

namespace lordward {

struct Device {
    // Shows a web page in the player's browser. Anything but a web address is refused; without a window
    // nothing opens.
    static void OpenUrl(const std::string& url);
    // Whether it is connected to anything but itself.
    static bool HasNetwork();
    // Whether the screen may go dark by itself.
    static void LetScreenSleep(bool on);
};

}  // namespace lordward
