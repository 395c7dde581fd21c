// Functions of the machine that the client runs on.
#pragma once

namespace lordward {

struct Device {
    // Whether the machine is connected to a network.
    static bool HasNetwork();
    // Whether the screen may go dark while nobody touches it.
    static void LetScreenSleep(bool on);
    // Fills the screen with the game's window, or gives the window back its place. Does nothing without a
    // window.
    static void SetFullScreen(bool on);
};

}  // namespace lordward
