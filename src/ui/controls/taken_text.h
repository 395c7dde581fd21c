#pragma once

#include <functional>

#include "engine/ui/input.h"

namespace lordward {

// Empties a field whose text is being sent: nothing goes out twice, and the player can write on. Call the
// returned function when the server refuses the text: it puts the text back, before anything that was typed
// since.
std::function<void()> TakeText(Input& field);

}  // namespace lordward
