#pragma once

#include <map>
#include <memory>

#include "battle/modes/battle_mode.h"

namespace lordward {

// All battles that are fought here, by BattleType.
std::map<int, std::unique_ptr<BattleMode>> MakeBattleModes();

// The parts of it, one for each file.
using BattleModeMap = std::map<int, std::unique_ptr<BattleMode>>;
void AddStoryModes(BattleModeMap& modes);
void AddTrialModes(BattleModeMap& modes);
void AddEndlessMode(BattleModeMap& modes);
void AddBossModes(BattleModeMap& modes);

}  // namespace lordward
