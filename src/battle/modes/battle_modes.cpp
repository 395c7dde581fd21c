/*
 * Builds the table of battle modes, letting each group of modes add its own.
 */
#include "battle/modes/battle_modes.h"

namespace lordward {

BattleModeMap MakeBattleModes() {
    BattleModeMap modes;
    AddStoryModes(modes);
    AddTrialModes(modes);
    AddEndlessMode(modes);
    AddBossModes(modes);
    return modes;
}

}  // namespace lordward
