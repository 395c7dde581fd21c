#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace lordward {

// A button of the main screen. Its object in the template bears the name; a button whose feature is still to
// come has neither function nor open, and says so when it is tapped.
struct MainButton {
    const char* name;
    int from = 0;                     // the function whose level brings it; before, it isn't there
    int function = 0;                 // where it leads
    int lock = 0;                     // the function whose level unlocks it; without one it is never locked
    void (*open)() = nullptr;         // instead of going to the function
    bool (*isShown)() = nullptr;      // for buttons that come and go
    bool (*isRed)() = nullptr;        // there is something to do behind it
    bool (*isNews)() = nullptr;       // the dot only says that there is something new
    int (*count)() = nullptr;         // of unread things: its object "count" shows them
    std::string (*text)() = nullptr;  // where its name changes
    std::string (*icon)() = nullptr;  // where its picture changes with the red dot
    const char* glow = nullptr;       // the object beside it that shines with the red dot
    std::int64_t (*endTime)() = nullptr;  // counted down by its object "time"; then the button is refreshed
};

std::span<const MainButton> MainButtons();
const MainButton* FindMainButton(std::string_view name);

}  // namespace lordward
