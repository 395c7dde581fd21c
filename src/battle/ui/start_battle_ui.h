#pragma once

namespace lordward {

// Lets the battle show itself: fills in what it tells its windows. Part of the start-up.
void StartBattleUi();

}  // namespace lordward
