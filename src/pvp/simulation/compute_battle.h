// Computes a whole battle between players at once: the same description always gives the same frames and the
// same winner, on every machine. It shows nothing, and depends on nothing but its arguments.
#pragma once

#include "pvp/simulation/battle_record.h"

namespace lordward {

class PvpTables;
struct PvpField;

// Raises an error for a description that can't be fought: one without a play, or with a camp without players.
PvpBattleRecord ComputeBattle(const PvpBattleInfo& info, const PvpField& field, const PvpTables& tables);

}  // namespace lordward
