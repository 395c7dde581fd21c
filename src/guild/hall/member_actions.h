#pragma once

#include <string>

namespace lordward {

// Opens the page of a member, with what the player's duty allows him to do to that one.
void ShowMember(const std::string& gpId);

}  // namespace lordward
