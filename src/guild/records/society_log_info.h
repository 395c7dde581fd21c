#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "ui/items/reward.h"

namespace lordward {

struct SocietyLogType {
    enum Id : int {
        AddSociety = 1,
        OutSociety = 2,
        ExpelMember = 3,
        ChangeNotice = 4,
        AppointLord = 5,
        AppointViceLord = 6,
        DismissViceLord = 7,
        TechUpLevel = 8,
        SocietyUpLevel = 9,
        SignIn = 10,
        TechAccelerate = 11,
        StoryWarehouseAllot = 12,
        LordChange = 13,
    };
};

// A line of the guild's log. Each type fills its own fields; the others stay empty.
struct SocietyLogInfo {
    explicit SocietyLogInfo(const JsonValue& json);

    std::string id;
    std::int64_t time = 0;
    int type = 0;

    std::string gpId;  // the member who has done it
    std::string name;
    std::string targetGpId;  // the member to whom it was done
    std::string targetName;
    int duty = 0;
    int techId = 0;
    int techLevel = 0;
    int level = 0;                       // the guild's level
    int status = 0;                      // the way of signing in
    std::int64_t speedUpTime = 0;        // seconds
    std::vector<Reward> rewardInfoList;  // the items that were given away
};

}  // namespace lordward
