#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "ui/items/reward.h"

class StarBuffEntity;

namespace lordward {

// Somebody who takes part in a star task.
struct StarTaskPlayer {
    std::string gpId;
    std::string name;
    int level = 0;
    int icon = 0;
    std::int64_t battle = 0;

    // Takes what the server tells of him; what it leaves out stays.
    void SetInfo(const JsonValue& json);
};

// A star task: fights, or victories, with heroes of a camp. It can be shared with one other player.
struct StarsBuffInfo {
    explicit StarsBuffInfo(const JsonValue& json) { SetInfo(json); }

    // What the server leaves out stays, except that such a task isn't shared, and nobody has its reward.
    void SetInfo(const JsonValue& json);

    std::string buffId;
    StarTaskPlayer creator, shareTo;
    int camp = 0;
    int quality = 0;                         // so many stars
    int schedule = 0;                        // fights or victories so far
    std::vector<std::string> rewardPlayers;  // who has its reward
    const StarBuffEntity* config = nullptr;

    bool isFinish() const;
    bool isGetReward() const;
    bool CanGetReward() const { return isFinish() && !isGetReward(); }
    bool IsShare() const { return !shareTo.gpId.empty(); }

    // Texts: what is to be done, how far it is ("2/3"), what counts, and what it gives to heroes.
    std::string GetTaskTarget() const;
    std::string GetWinCout() const;
    std::string GetTaskType() const;
    std::string GetEffect() const;
    std::vector<Reward> GetReward() const;
};

}  // namespace lordward
