#pragma once

#include <cstdint>
#include <string>

#include "foundation/json_value.h"

namespace lordward {

struct SocietyDuty {
    enum Id : int { Commom = 0, ViceLord = 1, Lord = 2 };
};

// A member of the player's guild.
struct SocietyMemberInfo {
    explicit SocietyMemberInfo(const JsonValue& json);

    std::string gpId;
    std::string name;
    int icon = 0;
    int iconFrame = 0;
    int level = 0;
    int vipLevel = 0;
    std::int64_t battleSword = 0;
    int isOnline = 0;
    int societyDuty = SocietyDuty::Commom;
    std::int64_t updatedAt = 0;  // when the member was last online
    std::int64_t joinTime = 0;
    int arenaRank = 0;
    std::int64_t contribution = 0;
    int donationStatus = 0;  // the best way in which the member has signed in today
};

}  // namespace lordward
