// The data that the server sends about the guild war: its points, the guilds, and the members of the player's
// guild.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "guild/records/society_badge.h"
#include "social/icon_data.h"

namespace lordward {

// A player who defends a point.
struct HeadIconInfo {
    explicit HeadIconInfo(const JsonValue& json);

    std::string GpId;
    int Icon = 0;
    int IconFrame = 0;
    bool isNpc = false;
};

// The guild that holds a point now. Values that an answer doesn't contain stay as they were.
struct WarPointInfo {
    void Init(const JsonValue& json);
    bool IsMine() const;

    int PointId = 0;
    int Level = 0;
    std::string SocietyId;  // empty: no guild holds the point
    std::string Society;
    int Productivity = 0;  // score a second
    std::int64_t StartTime = 0;
    SocietyBadge badge;
    std::vector<HeadIconInfo> Defenders;
    std::int64_t defendBattleSword = 0;
};

// A guild's place and score in the war.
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

// Sorts the guilds by score and numbers them. If the player's own guild isn't among them, it gets the place
// that its score deserves, and the guilds behind it move down. Returns whether it is among them.
bool RankSocieties(std::vector<WarSocirtyInfo>& guilds, WarSocirtyInfo& mine);

// What a member of the player's guild does in the war.
struct SocietyWarMemberInfo {
    enum State : int { NoTeam = -10, InTeam = -5 };  // other values: the point that the member defends

    explicit SocietyWarMemberInfo(const JsonValue& json);

    std::string PLayerName;
    std::string GpId;
    int Icon = 0;
    int IconFrame = 0;
    int Level = 0;
    std::int64_t BattleSword = 0;
    int AvailableCount = 0;  // fights that the member has left
    int Status = 0;
    std::vector<IconData> team;
};

// Members who can fight come first; then those without a team, with the most fights and the highest power.
// For an invitation the teams don't count.
void SortWarMembers(std::vector<SocietyWarMemberInfo>& members, bool isInvitation);

}  // namespace lordward
