#pragma once

namespace lordward {

// Answers what the battle and its windows ask about the challenges of the trial land.
void StartChallenges();

}  // namespace lordward
