#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "ui/items/reward.h"

namespace lordward {

// A red bag that a player has left for everybody: a number of shares, for a while.
struct WorldBossRedBagInfo {
    std::string id, authorName;
    std::int64_t createTime = 0, expiredTime = 0;
    int maxCount = 0, recvCount = 0;
    bool isOpen = false;  // whether the player has taken his share

    explicit WorldBossRedBagInfo(const JsonValue& json);

    bool IsTimeOut() const;
    // The time until the bag expires: "00:04:59".
    std::string GetDisTime() const;
};

// The share that a player has taken.
struct WorldBossLookRedBagInfoLog {
    std::string gpId, gpName;
    int icon = 0;
    std::int64_t opTime = 0;
    std::vector<Reward> rewardList;
};

// A bag with all shares that were taken so far.
struct WorldBossLookRedBagInfo : WorldBossRedBagInfo {
    int authorIcon = 0;
    std::int64_t lootAllTime = 0;  // when the last share was taken; 0 while some are left
    std::vector<WorldBossLookRedBagInfoLog> logList;

    explicit WorldBossLookRedBagInfo(const JsonValue& json);

    // The diamonds of the player's share.
    std::int64_t MyDiamonds() const;
    // How many shares were taken, or how soon all of them were.
    std::string StateText() const;
};

}  // namespace lordward
