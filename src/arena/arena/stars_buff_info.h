#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "ui/items/reward.h"

class StarBuffEntity;

namespace lordward {

// A player who takes part in a star task.
struct StarTaskPlayer {
    std::string gpId;
    std::string name;
    int level = 0;
    int icon = 0;
    std::int64_t battle = 0;

    // Takes the fields of the object, and keeps the others.
    void SetInfo(const JsonValue& json);
};

// A star task: fights, or victories, with heroes of a camp. It can be shared with one other player.
struct StarsBuffInfo {
    explicit StarsBuffInfo(const JsonValue& json) { SetInfo(json); }

    // Takes the fields of the object, and keeps the others. But without a partner in the object the task
    // isn't shared, and without a list of rewards nobody has taken one.
    void SetInfo(const JsonValue& json);

    std::string buffId;
    StarTaskPlayer creator, shareTo;
    int camp = 0;
    int quality = 0;                         // the number of stars
    int schedule = 0;                        // fights or victories so far
    std::vector<std::string> rewardPlayers;  // ids of the players who have taken the reward
    const StarBuffEntity* config = nullptr;

    bool isFinish() const;
    bool isGetReward() const;
    bool CanGetReward() const { return isFinish() && !isGetReward(); }
    bool IsShare() const { return !shareTo.gpId.empty(); }

    // Texts: the target, the progress ("2/3"), the counted event, and the bonus for heroes.
    std::string GetTaskTarget() const;
    std::string GetWinCout() const;
    std::string GetTaskType() const;
    std::string GetEffect() const;
    std::vector<Reward> GetReward() const;
};

}  // namespace lordward
