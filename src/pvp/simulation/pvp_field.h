#pragma once

#include <vector>

#include "engine/core/math.h"
#include "pvp/description/pvp_battle_info.h"

namespace lordward {

// Where fighters stand and walk. The attacker walks a road from its first point on, the defender from its
// last; each step takes a fighter one point further.
struct PvpField {
    struct Road {
        std::vector<Vector3> path;
        std::vector<int> starts;  // the points where the places of a line-up lie
    };
    Road roads[3];
    Vector3 attackLordPos{0, 0, 0}, defendLordPos{0, 0, 0};
    float frameTime = 0.2f;

    // Roads count from 1. An unknown road or place gives 0 or an empty path.
    const std::vector<Vector3>& Path(int road) const;
    int StartIndex(int road, int place) const;
    // The point that a fighter of a camp has reached; the middle for a fighter beyond the road's end.
    Vector3 PathPos(PvpCampType camp, int road, int index) const;
    Vector3 LordPos(PvpCampType camp) const {
        return camp == PvpCampType::Attack ? attackLordPos : defendLordPos;
    }
};

}  // namespace lordward
