// What the client asks of the machine that it runs on.
#pragma once

namespace lordward {

struct Device {
    // Whether it is connected to anything but itself.
    static bool HasNetwork();
    // Whether the screen may go dark by itself.
    static void LetScreenSleep(bool on);
    // Fills the screen with the game's window, or gives the window back its place. Nothing without a window.
    static void SetFullScreen(bool on);
};

}  // namespace lordward
