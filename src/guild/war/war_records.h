// What the server tells of the guild war: its points, the guilds, and the player's own people.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "guild/records/society_badge.h"
#include "social/icon_data.h"

namespace lordward {

// Somebody who defends a point.
struct HeadIconInfo {
    explicit HeadIconInfo(const JsonValue& json);

    std::string GpId;
    int Icon = 0;
    int IconFrame = 0;
    bool isNpc = false;
};

// Whose a point is now. What an answer doesn't tell stays as it was.
struct WarPointInfo {
    void Init(const JsonValue& json);
    bool IsMine() const;

    int PointId = 0;
    int Level = 0;
    std::string SocietyId;  // empty: nobody's
    std::string Society;
    int Productivity = 0;  // score a second
    std::int64_t StartTime = 0;
    SocietyBadge badge;
    std::vector<HeadIconInfo> Defenders;
    std::int64_t defendBattleSword = 0;
};

// How a guild stands in the war.
struct WarSocirtyInfo {
    static constexpr int notRanked = -1;

    WarSocirtyInfo() = default;
    explicit WarSocirtyInfo(const JsonValue& json);

    int Rank = notRanked;
    std::string Society;
    std::string SocietyId;
    std::int64_t Score = 0;
    std::int64_t Productivity = 0;
};

// The best guild first, numbered by place. The player's own may be one of them; if not, it takes the place
// that its score deserves, and those behind it move down. Gives whether it is among them.
bool RankSocieties(std::vector<WarSocirtyInfo>& guilds, WarSocirtyInfo& mine);

// What a member of the player's guild does in the war.
struct SocietyWarMemberInfo {
    enum State : int { NoTeam = -10, InTeam = -5 };  // others: the point that he defends

    explicit SocietyWarMemberInfo(const JsonValue& json);

    std::string PLayerName;
    std::string GpId;
    int Icon = 0;
    int IconFrame = 0;
    int Level = 0;
    std::int64_t BattleSword = 0;
    int AvailableCount = 0;  // fights that he has left
    int Status = 0;
    std::vector<IconData> team;
};

// Those who can fight come first; then those without a team, with the most fights and the highest power. For
// an invitation the teams don't count.
void SortWarMembers(std::vector<SocietyWarMemberInfo>& members, bool isInvitation);

}  // namespace lordward
