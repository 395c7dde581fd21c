#pragma once

#include "engine/core/math.h"

namespace lordward {

// What the tutorial wants of the player's aim.
struct GuidedAim {
    bool isGuiding = false;  // no skill can be cancelled
    bool isCast = false;     // this step is the use of a skill, on a monster or a point
    int monsterId = 0;       // 0: any
    Vector3 point{0, 0, 0};
};

}  // namespace lordward
