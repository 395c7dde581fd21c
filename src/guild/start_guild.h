#pragma once

namespace lordward {

// Gives the guild's answers to the layers below it.
void StartGuild();

}  // namespace lordward
