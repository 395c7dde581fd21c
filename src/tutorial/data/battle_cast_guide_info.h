#pragma once

#include <cstdint>

#include "battle/battle_constants.h"

namespace lordward {

// Something that happened in a battle and may start a task.
struct BattleCastGuideInfo {
    int battleType = GuideBattleType::DefaultType;  // what it was
    int battleResult = 0;
    int playerId = 0;  // who died
    int skillId = 0;   // that got ready, and whose it is
    std::uint64_t instanceId = 0;
};

}  // namespace lordward
