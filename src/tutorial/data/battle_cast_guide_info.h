#pragma once

#include <cstdint>

#include "battle/battle_constants.h"

namespace lordward {

// Something that happened in a battle and may start a task.
struct BattleCastGuideInfo {
    int battleType = GuideBattleType::DefaultType;  // the kind of event
    int battleResult = 0;
    int playerId = 0;  // the unit that died
    int skillId = 0;   // the skill that got ready, and its unit
    std::uint64_t instanceId = 0;
};

}  // namespace lordward
