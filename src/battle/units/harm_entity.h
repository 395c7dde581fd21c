#pragma once

#include "engine/core/math.h"

namespace lordward {

// A number to show over a unit.
struct HarmEntity {
    float harmValue = 0;
    bool isCrit = false;
    int damageShowType = 0;  // DamageShowType
    Vector3 harmPosition{0, 0, 0};
    Vector3 offset{0, 0, 0};
};

}  // namespace lordward
