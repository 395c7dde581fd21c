#pragma once

namespace lordward {

// Registers the guild's functions with the layers below.
void StartGuild();

}  // namespace lordward
