/*
 * Projects world points to the canvas and measures there how long a unit is.
 */
#include "engine/stage/view.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace lordward {

Vector2 View::Place(Vector3 point) const {
    Vector4 seen = toCanvas_ * Vector4(point, 1);
    // Keeps the division from a w of zero or less, at or behind the viewer.
    return Vector2(seen) / std::max(seen.w, 0.001f);
}

float View::Unit(Vector3 point) const { return glm::distance(Place(point + Vector3(0, 1, 0)), Place(point)); }

Affine View::Upright(const Matrix& object) const {
    Vector3 origin(object[3]);
    float unit = Unit(origin);
    // Column lengths give the object's scale without its rotation.
    return {{unit * glm::length(Vector3(object[0])), 0},
            {0, unit * glm::length(Vector3(object[1]))},
            Place(origin)};
}

}  // namespace lordward
