#pragma once

#include <vector>

#include "engine/core/math.h"

namespace lordward {

// Points along a road, about equally far from one another: x and z to the hundredth, and the last bend as it
// is. The road cuts a corner by less than the spacing. Fewer than two bends give none.
std::vector<Vector3> RoadPoints(std::vector<Vector3> bends, float spacing);

}  // namespace lordward
