#pragma once

namespace lordward {

// Fills in the hooks with which other features ask the peak game, its score arena and the mirror trial.
void StartPeakGame();

}  // namespace lordward
