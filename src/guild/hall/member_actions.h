#pragma once

#include <string>

namespace lordward {

// Opens the page of a member, with the actions that the player's duty allows him.
void ShowMember(const std::string& gpId);

}  // namespace lordward
