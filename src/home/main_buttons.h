#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace lordward {

// A button of the main screen. Its object in the template has the same name. A button without a function and
// `open` belongs to a future feature, and a tap tells so.
struct MainButton {
    const char* name;
    // The function that brings the button: before the player's level opens it, there is no button.
    int from = 0;
    int function = 0;  // the function to which the button leads
    // The function that unlocks the button with the player's level; without one it is never locked.
    int lock = 0;
    void (*open)() = nullptr;         // called instead of going to the function
    bool (*isShown)() = nullptr;      // for buttons that come and go
    bool (*isRed)() = nullptr;        // there is something to do in the window behind the button
    bool (*isNews)() = nullptr;       // the dot only tells that there is something new
    int (*count)() = nullptr;         // number of unread things, shown by the object "count"
    std::string (*text)() = nullptr;  // the button's name, if it changes
    std::string (*icon)() = nullptr;  // the button's picture, if it changes with the red dot
    const char* glow = nullptr;       // the object beside the button that shines with the red dot
    // End of a countdown in the object "time"; then the button is refreshed.
    std::int64_t (*endTime)() = nullptr;
};

std::span<const MainButton> MainButtons();
const MainButton* FindMainButton(std::string_view name);

}  // namespace lordward
