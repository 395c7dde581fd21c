#pragma once

#include <cstdint>
#include <string>

#include "foundation/json_value.h"

namespace lordward {

// A player who asks to join the guild.
struct SocietyApplyInfo {
    explicit SocietyApplyInfo(const JsonValue& json);

    std::string gpId;
    std::string name;
    int icon = 0;
    int level = 0;
    std::int64_t battleSword = 0;
    int isOnline = 0;
    std::int64_t updateAt = 0;
};

}  // namespace lordward
