#pragma once

#include <cstdint>
#include <string>

#include "foundation/json_value.h"

namespace lordward {

// A line of the guild war's log: a fight for a point.
struct SocietyWarLogInfo {
    explicit SocietyWarLogInfo(const JsonValue& json);

    int Result = 0;
    std::int64_t BattleId = 0;  // of the recorded battle
    std::string Against;        // the other guild
    std::int64_t Time = 0;
    int PointId = 0;
    std::string logId;  // the battle's number as the player sees it
};

}  // namespace lordward
