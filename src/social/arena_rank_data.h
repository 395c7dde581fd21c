#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "publishing/hall/qq_game_mgr.h"
#include "social/icon_data.h"

namespace lordward {

class JsonValue;

// A piece of equipment that another player's hero wears.
struct WornPiece {
    int id = 0, star = 0, level = 0;
};

// A player as others see him: a row of a ranking, the partner in a private talk, the owner of a player page.
struct ArenaRankData {
    int RankType = 0;  // the ranking that the row belongs to
    std::string PLayerName;
    std::string GpId;
    int Rank = 0;
    int Icon = 0;
    int Frame = 0;
    int Level = 0;
    int VipLevel = 0;
    std::string Society;
    std::int64_t BattleSword = 0;
    std::vector<IconData> team;
    std::int64_t Value = 0;  // the value by which the list ranks
    int currRank = 0;
    std::int64_t PraiseCount = 0;
    std::int64_t AreaId = 0;
    std::string inviteCode;
    HallMembership hall;
    std::optional<IconData> RankHeroIcon;  // in the ranking of single heroes
    std::vector<WornPiece> worn;           // what that hero wears

    void Init(const JsonValue& json);
};

IconData ReadHero(const JsonValue& json);

}  // namespace lordward
