#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"

class StoryChapterWaveRoundEntity;

namespace lordward {

// What a battle finds on its map.
struct BattleLayout {
    using Rounds = std::vector<const StoryChapterWaveRoundEntity*>;

    struct Place {
        Vector3 position{0, 0, 0}, direction{0, 0, 0};
    };

    std::string mapName;
    int towerId = 0;               // the model of the tower bases
    std::vector<Vector3> tower;    // where they stand
    std::vector<Place> birthTips;  // arrows where monsters enter
    Rounds waves, bossWaves;
    std::vector<int> pathId;  // of modes that draw their monsters for each path
    bool hasLord = false;
    Place mainHeroBirth;
    int assistTowerId = 0;  // 0: none
    Vector3 assistTowerPosition{0, 0, 0};
};

// A monster that an earlier battle has left on the field.
struct LostCloisterMonsterInfo {
    int monsterId = 0;
    Vector3 pos{0, 0, 0}, dir{0, 0, 0};
    float hp = 0;
    int pathId = 0, pathIndex = 0, pathType = 0;
};

}  // namespace lordward
