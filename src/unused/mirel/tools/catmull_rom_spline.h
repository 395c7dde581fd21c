#pragma once

#include <vector>

#include "engine/core/math.h"

namespace lordward {

class CatmullRomSpline {
  public:
    // A curve through all points but the first and the last, with some points for each part of the way.
    static std::vector<Vector3> Generate(const std::vector<Vector3>& points, int numPoints);
    // Between p1 (at 0) and p2 (at 1).
    static Vector3 PointOnCurve(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t);
};

}  // namespace lordward
