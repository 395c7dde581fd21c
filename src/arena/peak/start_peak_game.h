#pragma once

namespace lordward {

// Tells the other features what they ask of the peak game, its score arena and the mirror trial.
void StartPeakGame();

}  // namespace lordward
