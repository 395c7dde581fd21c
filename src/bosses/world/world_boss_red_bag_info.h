#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "ui/items/reward.h"

namespace lordward {

// A red bag that somebody has left for everybody: so many shares, for a while.
struct WorldBossRedBagInfo {
    std::string id, authorName;
    std::int64_t createTime = 0, expiredTime = 0;
    int maxCount = 0, recvCount = 0;
    bool isOpen = false;  // the player has had his share

    explicit WorldBossRedBagInfo(const JsonValue& json);

    bool IsTimeOut() const;
    // What is left until then: "00:04:59".
    std::string GetDisTime() const;
};

// Somebody's share.
struct WorldBossLookRedBagInfoLog {
    std::string gpId, gpName;
    int icon = 0;
    std::int64_t opTime = 0;
    std::vector<Reward> rewardList;
};

// A bag with all shares that were taken so far.
struct WorldBossLookRedBagInfo : WorldBossRedBagInfo {
    int authorIcon = 0;
    std::int64_t lootAllTime = 0;  // when the last share went; 0 while there are some
    std::vector<WorldBossLookRedBagInfoLog> logList;

    explicit WorldBossLookRedBagInfo(const JsonValue& json);

    // What the player had of it.
    std::int64_t MyDiamonds() const;
    // How many are gone, or how fast all were.
    std::string StateText() const;
};

}  // namespace lordward
