// The dialogs in which other players ask the player something, wherever he is, and the page of a team-mate.
#pragma once

#include <string>

namespace lordward {

class JsonValue;

void ShowInvitation(const JsonValue& invitation);
// Only one such dialog is open at a time: further requests go unanswered.
void ShowSeatRequest(const JsonValue& request);
void ShowExpelled();

// The page of a team-mate, with the buttons of a captain.
void ShowTeamMember(const std::string& gpId);

}  // namespace lordward
