#pragma once

#include <span>
#include <string_view>

namespace lordward {

// A button of the main screen. Its object in the template bears the name; a button whose feature is still to
// come has neither function nor open, and says so when it is tapped.
struct MainButton {
    const char* name;
    int function = 0;             // where it leads
    int lock = 0;                 // the function whose level unlocks it; without one it is never locked
    void (*open)() = nullptr;     // instead of going to the function
    bool (*isShown)() = nullptr;  // for buttons that come and go
    bool (*isRed)() = nullptr;    // there is something to do behind it
};

std::span<const MainButton> MainButtons();
const MainButton* FindMainButton(std::string_view name);

}  // namespace lordward
