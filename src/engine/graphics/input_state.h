#pragma once

#include <algorithm>
#include <glm/vec2.hpp>
#include <string>
#include <vector>

namespace lordward {

// Keys are named by their lower-case character ('q', '1'); these keys have none.
namespace key {
inline constexpr int kBackspace = 8, kTab = 9, kEnter = 13, kEscape = 27, kSpace = 32, kDelete = 127;
inline constexpr int kHome = 0x4000004a, kPageUp = 0x4000004b;
inline constexpr int kEnd = 0x4000004d, kPageDown = 0x4000004e, kRight = 0x4000004f, kLeft = 0x40000050;
inline constexpr int kDown = 0x40000051, kUp = 0x40000052;
}  // namespace key

// What the player did since the last frame. A window fills it, or a script.
struct InputState {
    // The mouse, or the first finger.
    struct Pointer {
        glm::vec2 position{0, 0};  // in the canvas' units
        glm::vec2 pixels{0, 0};    // from the lower left corner of the window
        bool pressed = false;      // went down in this frame
        bool held = false;         // is down
        bool released = false;     // went up in this frame
    };
    struct Touch {
        enum class Phase { Began, Moved, Ended };
        long long finger;
        Phase phase;
        glm::vec2 position, pixels;
    };

    Pointer pointer;
    std::vector<Touch> touches;
    float wheel = 0;      // notches, positive away from the player
    float sideWheel = 0;  // positive to the right

    std::vector<int> keysDown;  // pressed in this frame, or repeated while held
    bool control = false, shift = false;
    std::string text;         // typed in this frame, UTF-8
    std::string composition;  // shown by an input method, not yet typed

    bool focusLost = false, focusGained = false;
    bool minimized = false, restored = false;
    bool quit = false;

    bool KeyDown(int key) const { return std::find(keysDown.begin(), keysDown.end(), key) != keysDown.end(); }
    // Clears the input that belongs to one frame; held keys and buttons stay.
    void NextFrame();
};

}  // namespace lordward
