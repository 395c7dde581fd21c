// What others ask of the player while he may be anywhere, and his page of a team-mate.
#pragma once

#include <string>

namespace lordward {

class JsonValue;

void ShowInvitation(const JsonValue& invitation);
// One at a time: others go unanswered.
void ShowSeatRequest(const JsonValue& request);
void ShowExpelled();

// With what a captain can do to him.
void ShowTeamMember(const std::string& gpId);

}  // namespace lordward
