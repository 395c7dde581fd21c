#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/system_delegate.h"
#include "social/arena_rank_data.h"

namespace lordward {

struct MineArea {
    enum Id : int { Normal = 1, Super = 2 };
};

// A point of the mines and the player who holds it. While it is held, the server's clock is below its end
// time.
struct MineInfo {
    static constexpr int pointsOfPage = 9;
    static constexpr int mostUpgrades = 3;
    static constexpr int isFree = -1;  // the progress of a point that nobody holds

    int Index = 0;
    int Area = 0;
    int Page = 0;
    std::int64_t occupyTime = 0;
    std::int64_t endTime = 0;  // 0: nobody holds it
    int upgradeProgress = 0;
    std::vector<int> achievedBoxIds;  // the boxes that were taken already
    ArenaRankData Player;             // the holder
    SystemDelegate::VoidDelegate refreshDel;

    void Init(const JsonValue& json);
    // Ends the holder's time; `Player` still names the holder.
    void Clear();
    // Makes this a point that nobody holds.
    void SetFree(int area, int page, int index);

    bool IsOccupied() const;
    // Whether the holder's time is up, and Clear() hasn't been called since.
    bool IsOver() const;
    bool IsAt(const JsonValue& json) const;
    bool IsHeldByMe() const;
};

// A line of the mines' log.
struct MineLogInfo {
    enum Type : int { Robbed = 2, Driven = 3 };

    explicit MineLogInfo(const JsonValue& json);

    std::string Id;
    int Type_ = 0;
    std::string Name;        // the attacker
    std::string TargetName;  // the holder of the point
    int Area = 0;
    int Page = 0;
    int Index = 0;
    std::int64_t CreateAt = 0;
};

// A player who has taken or robbed a point of this player's.
struct MineOccupyInfo {
    enum Type : int { TookPoint = 2 };  // all other types: robbed a box

    MineOccupyInfo() = default;
    explicit MineOccupyInfo(const JsonValue& json);

    int Type_ = 0;
    int Id = 0;
    ArenaRankData Player;
    int Area = 0;  // 0: the enemy holds no point now
    int Page = 0;
    int Index = 0;
    std::int64_t CreateAt = 0;
};

// How many points of a page the members of a guild hold.
struct MineMemberNum {
    MineMemberNum() = default;
    explicit MineMemberNum(const JsonValue& json);

    std::string SocietyName;
    int Area = 0;
    int Page = 0;
    int Num = 0;
};

}  // namespace lordward
