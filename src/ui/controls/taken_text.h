#pragma once

#include <functional>

#include "engine/ui/input.h"

namespace lordward {

// Empties a field whose text is being sent: nothing goes out twice, and the player can write on. What it
// returns puts the text back before what he has typed since, for when the server refuses it.
std::function<void()> TakeText(Input& field);

}  // namespace lordward
