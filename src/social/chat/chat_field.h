#pragma once

#include <string>

#include "engine/ui/input.h"

namespace lordward {

// The field takes no more than one message holds: what is typed is what the others read.
void KeepToOneMessage(Input& field);

// What was sent goes from the field, and what the player has typed since then stays.
void RemoveSent(Input& field, const std::string& sent);

// Sends what the field holds, where the player may write on at once.
void SendTyped(const Ref<Input>& field, int channel, const std::string& partner = "",
               const Callback<void()>& onSent = nullptr);

}  // namespace lordward
