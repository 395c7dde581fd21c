#pragma once

#include <cstdint>
#include <string>

#include "guild/records/society_badge.h"
#include "publishing/hall/qq_game_mgr.h"

namespace lordward {

// A guild as lists, searches and rankings show it.
struct SocietyListItem {
    explicit SocietyListItem(const JsonValue& json);

    std::string id;
    std::string name;
    std::string lordName;
    int lordIcon = 0;
    int memberCount = 0;
    SocietyBadge badge;
    std::int64_t totalSword = 0;
    std::int64_t swordLimit = 0;
    int levelLimit = 0;
    int joinStatus = 0;
    bool applyStatus = false;  // whether the player has asked to join
    int rank = -1;
    int level = -1;
    std::string notify;
    int praiseCount = 0;
    HallMembership hall;  // of the guild's lord

    int GetMaxNumberNum() const;
    bool isFull() const { return memberCount >= GetMaxNumberNum(); }
};

}  // namespace lordward
