#pragma once

namespace lordward {

// Fills in the hooks with which the battle shows itself. Called at the start-up.
void StartBattleUi();

}  // namespace lordward
