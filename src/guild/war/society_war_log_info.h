#pragma once

#include <cstdint>
#include <string>

#include "foundation/json_value.h"

namespace lordward {

// What has happened at a point of the guild war.
struct SocietyWarLogInfo {
    explicit SocietyWarLogInfo(const JsonValue& json);

    int Result = 0;
    std::int64_t BattleId = 0;  // to be watched again
    std::string Against;        // the other guild
    std::int64_t Time = 0;
    int PointId = 0;
    std::string logId;  // the battle, as the player reads it
};

}  // namespace lordward
