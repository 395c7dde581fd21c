/*
 * Samples a Catmull-Rom spline: each four points in a row give the part between the middle two.
 */
#include "unused/mirel/tools/catmull_rom_spline.h"

#include <stdexcept>

namespace lordward {

std::vector<Vector3> CatmullRomSpline::Generate(const std::vector<Vector3>& points, int numPoints) {
    if (points.size() < 4) {
        throw std::invalid_argument("CatmullRomSpline requires at least 4 points (Parameter 'points')");
    }
    std::vector<Vector3> curve;
    for (std::size_t i = 0; i + 3 < points.size(); ++i) {
        for (int j = 0; j < numPoints; ++j) {
            float t = 1.0f / static_cast<float>(numPoints) * static_cast<float>(j);
            curve.push_back(PointOnCurve(points[i], points[i + 1], points[i + 2], points[i + 3], t));
        }
    }
    // t stays below 1 in the loop, so the end of the last part is added here: 4 points with
    // numPoints 10 give 11.
    curve.push_back(points[points.size() - 2]);
    return curve;
}

Vector3 CatmullRomSpline::PointOnCurve(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) {
    // The cubic gives p1 at t = 0 and p2 at t = 1, so neighbouring parts meet.
    return p1 + 0.5f * (p2 - p0) * t + 0.5f * (2.0f * p0 - 5.0f * p1 + 4.0f * p2 - p3) * t * t +
           0.5f * (-p0 + 3.0f * p1 - 3.0f * p2 + p3) * t * t * t;
}

}  // namespace lordward
