/*
 * Resets one frame's input in place; positions, `pointer.held` and `composition` are left alone
 * and carry over.
 */
#include "engine/graphics/input_state.h"

namespace lordward {

void InputState::NextFrame() {
    pointer.pressed = pointer.released = false;
    touches.clear();
    wheel = sideWheel = 0;
    keysDown.clear();
    control = shift = false;
    text.clear();
    focusLost = focusGained = minimized = restored = quit = false;
}

}  // namespace lordward
