#pragma once

namespace lordward {

// Gives the layers below what they show the player: tips, dialogs, the wait mask, texts. Part of the
// start-up.
void StartInterface();

}  // namespace lordward
