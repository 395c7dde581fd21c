#pragma once

#include <string>

#include "engine/ui/input.h"

namespace lordward {

// The field takes no more than one message holds: what is typed is what the others read.
void KeepToOneMessage(Input& field);

// Sends the field's text. After that the player can write on at once.
void SendTyped(const Ref<Input>& field, int channel, const std::string& partner = "",
               const Callback<void()>& onSent = nullptr);

}  // namespace lordward
